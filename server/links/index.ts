import { randomBytes } from 'node:crypto';

import type { RecordName } from '../../schema/index.ts';
import { allow, day } from '../capacity/limits.ts';
import type { Database, Querier } from '../db/index.ts';
import { badInput, Refusal } from '../errors.ts';
import type { GraphQL } from '../graphql/execute.ts';
import { atMost, inTurn, jsonBody, originOf, signedIn, type Http } from '../http.ts';
import { announce } from '../live/announce.ts';
import { invitesTo, visitorBy } from '../media/holders.ts';
import { followInvitation, teamThatWaits } from '../records/teamInvites.ts';
import { writeRecord } from '../records/write.ts';
import { closed, myTeams } from '../rules/fragments.ts';
import type { Writing } from '../writing.ts';

/** What a link leads to, kept beside its code: an address could be changed by whoever passes it on. */
export interface Target {
  /** "storybook" or "ebook"; an invitation to the app has none. */
  type?: string;
  /** The journal, or the place of its e-book, whose name begins with the journal. */
  storyId?: string;
  /** The team that somebody is asked to join. */
  teamId?: string;
  /** The address or number that an invitation went to. */
  emailOrPhone?: string;
  /** It stands for a permission, whose own record tells which. */
  grants?: true;
}

const addressOf = (origin: string, code: string) => `${origin}/l/${code}`;

async function newLink(db: Querier, origin: string, userId: string, target: Target): Promise<string> {
  const code = randomBytes(9).toString('base64url');
  await db.query('insert into "ShortLink" ("code", "userId", "data") values ($1, $2, $3)', [
    code,
    userId,
    JSON.stringify(target),
  ]);
  return addressOf(origin, code);
}

/** A link that grants nothing; whoever asks for the same target again gets the same one. */
export async function makeLink(db: Querier, origin: string, userId: string, target: Target): Promise<string> {
  const [known] = await db.query<{ code: string }>(
    'select "code" from "ShortLink" where "userId" = $1 and "data" = $2::jsonb',
    [userId, JSON.stringify(target)],
  );
  return known ? addressOf(origin, known.code) : newLink(db, origin, userId, target);
}

/** Writes a record by the rules that hold for the caller. */
async function writeAs(tx: Querier, caller: string, record: RecordName, input: object): Promise<void> {
  const writing: Writing = { tx, caller, now: new Date(), changes: [] };
  await writeRecord(writing, 'create', record, input);
  await announce(tx, writing.changes);
}

const kinds = ['storybook', 'ebook'];
/** Links that one person asks for in a day: each stays for as long as their account. */
const wished = { most: 1000, seconds: day };
const journalOf = ({ storyId = '' }: Target) => storyId.split('_')[0]!;

interface Grant {
  link: string;
  permission: string;
  author: string;
}

/** The record by which a link lets others into a journal, written by its maker. One that was withdrawn has none, nor one of a closed journal. */
const grantOf = async (db: Querier, code: string, target: Target, maker: string): Promise<Grant | undefined> =>
  (
    await db.query<Grant>(
      `select l."link", l."permission", l."_author" as author from "NarevoStorybookLink" l join "NarevoStorybook" j on j."id" = l."storybookId"
       where l."storybookId" = $1 and right(l."link", $2) = $3 and l."_author" = $4 and l."_deleted" is not true
         and l."deleteTime" is null and not ${closed('j')}
       order by l."created" desc limit 1`,
      [journalOf(target), code.length + 3, `/l/${code}`, maker],
    )
  )[0];

/** Whether the journal is still shared with the address or number that its invitation went to. */
const isInvited = async (db: Querier, code: string): Promise<boolean> =>
  (await db.query(`select 1 from "ShortLink" s where s."code" = $1 and ${invitesTo('s')}`, [code])).length > 0;

/** Two requests at once must not both find nothing: whoever withdraws a share or link means the only one. */
const oneAtATime = (tx: Querier, storybookId: string) =>
  tx.query('select pg_advisory_xact_lock(hashtext($1))', [`links ${storybookId}`]);

/** Gives somebody the share that the link grants, unless they have as much already or may not get it. */
async function takeShare(
  tx: Querier,
  caller: string,
  storybookId: string,
  { link, permission, author }: Grant,
): Promise<void> {
  await oneAtATime(tx, storybookId);
  const [wanted] = await tx.query<{ name: string | null }>(
    `select u."fullName" as name from "NarevoStorybook" j join "NarevoUser" u on u."id" = $2 where j."id" = $1 and j."userId" <> $2
       and ($3 in ('write_book', 'edit_storybook') or j."astate" not in ('public', 'public-template'))`,
    [storybookId, caller, permission],
  );
  if (!wanted) return;
  const share = { storybookId, permission, signupUrl: link, shareFromUserID: author, shareToUserID: caller };
  await writeAs(tx, caller, 'NarevoStorybookSharesAndInvites', { ...share, sharedToFullName: wanted.name });
}

/** Whether the caller is in the team now. */
async function joinBy(db: Database, caller: string, teamId: string): Promise<boolean> {
  await db.transaction(async (tx) => {
    const writing: Writing = { tx, caller, now: new Date(), changes: [] };
    await followInvitation(writing, teamId);
    await announce(tx, writing.changes);
  });
  return (await db.query(`select 1 from ${myTeams} t where t."id" = $2`, [caller, teamId])).length > 0;
}

/** A link that grants a permission, with the record that says so: it can be withdrawn, and stays withdrawn. */
async function sharingLink(
  tx: Querier,
  origin: string,
  caller: string,
  target: Target,
  permission: unknown,
): Promise<string> {
  const storybookId = journalOf(target);
  await oneAtATime(tx, storybookId);
  // A closed journal is opened by a new link, with which the ones from before end.
  const [known] = await tx.query<{ link: string }>(
    `select l."link" from "NarevoStorybookLink" l join "NarevoStorybook" j on j."id" = l."storybookId"
     where l."storybookId" = $1 and l."permission" = $2 and l."linkType" = $3 and l."_author" = $4 and l."_deleted" is not true
       and l."deleteTime" is null and not ${closed('j')}`,
    [storybookId, permission, target.type, caller],
  );
  if (known) return known.link;
  const link = await newLink(tx, origin, caller, { ...target, grants: true });
  await writeAs(tx, caller, 'NarevoStorybookLink', { link, storybookId, permission, linkType: target.type });
  return link;
}

/**
 * What a journal is called and looks like, for those whom a link lets in, or everybody if it is public. Its maker reads
 * that for them, but the address of the cover is theirs: it ends with the link.
 */
async function coverOf(
  graphql: GraphQL,
  origin: string,
  id: string,
  { maker, code }: { maker: string | null; code: string },
): Promise<object> {
  const query =
    'query ($id: ID!) { getNarevoStorybook(id: $id) { name signedImage { mediumImage } may { share shareLink } } }';
  const asker = { caller: maker, origin, ...(maker !== null && { viewer: visitorBy(code) }) };
  const answer = JSON.parse(await graphql.execute({ query, variables: { id } }, asker)) as {
    data?: {
      getNarevoStorybook: {
        name: string | null;
        signedImage: { mediumImage: string | null } | null;
        may: { share: boolean; shareLink: boolean };
      } | null;
    };
  };
  const { name, signedImage, may } = answer.data?.getNarevoStorybook ?? {};
  // Its maker may no longer open the journal to others.
  const opens = maker === null || may?.share || may?.shareLink;
  return name && opens ? { journal: { name, cover: signedImage?.mediumImage ?? null } } : {};
}

/** Short links of our own: made for somebody who is signed in, opened by everybody. */
export function serveLinks(http: Http, db: Database, graphql: GraphQL, publicUrl: string | undefined): void {
  http.post('/v1/links', atMost(4096), inTurn, async (context) => {
    const caller = signedIn(context);
    const { type, storyId, permission } = await jsonBody(context);
    const origin = originOf(context, publicUrl);
    if (storyId === undefined) return context.json({ link: await makeLink(db, origin, caller, {}) });
    if (typeof storyId !== 'string' || storyId.length > 300 || !kinds.includes(type as string))
      throw badInput('a link leads to a "storybook" or an "ebook" by its id');
    if (!(await allow(db, `links ${caller}`, wished))) throw new Refusal('tooMany', 'too many links in a day');
    const target: Target = { type: type as string, storyId };
    const link =
      permission === undefined
        ? await makeLink(db, origin, caller, target)
        : await db.transaction((tx) => sharingLink(tx, origin, caller, target, permission));
    return context.json({ link });
  });

  http.post('/v1/links/:code', atMost(4096), inTurn, async (context) => {
    const code = context.req.param('code');
    const [found] = await db.query<{ data: Target; userId: string; name: string | null }>(
      `select l."data", l."userId", u."fullName" as name from "ShortLink" l left join "NarevoUser" u on u."id" = l."userId" where l."code" = $1
         and u."isDeleted" is not true`,
      [code],
    );
    if (!found) throw new Refusal('notFound', 'there is no such link');
    const { type, storyId, teamId, emailOrPhone, grants } = found.data;
    const maker = grants || (storyId && emailOrPhone && (await isInvited(db, code))) ? found.userId : null;
    const grant = grants ? await grantOf(db, code, found.data, found.userId) : undefined;
    const caller = context.get('caller')?.id;
    if (caller && grant)
      await db
        .transaction((tx) => takeShare(tx, caller, journalOf(found.data), grant))
        .catch((error: unknown) => {
          // Its maker may no longer open the journal to others. The journal then tells what the caller can still do.
          if (!(error instanceof Refusal && error.code === 'notAllowed')) throw error;
        });
    // Opened by whom it was sent to, an invitation is accepted.
    const joined = caller && teamId ? await joinBy(db, caller, teamId) : undefined;
    const origin = originOf(context, publicUrl);
    return context.json({
      user_id: found.userId,
      user_name: found.name,
      link: grant?.link ?? `${origin}/l/${code}`,
      // Whoever is signed in opens the journal itself.
      ...(storyId &&
        !caller &&
        (await coverOf(graphql, origin, journalOf(found.data), { maker: grants && !grant ? null : maker, code }))),
      ...(type && { type, storyId }),
      ...(emailOrPhone && { emailOrPhone }),
      ...(teamId && { teamId, joined, teamName: await teamThatWaits(db, teamId, emailOrPhone) }),
      ...(grant && { permission: grant.permission }),
    });
  });
}
