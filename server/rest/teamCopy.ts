import { described, type RecordName } from '../../schema/index.ts';
import { allow, day } from '../capacity/limits.ts';
import type { Texts } from '../capacity/space.ts';
import type { Database, Querier } from '../db/index.ts';
import { badInput, Refusal } from '../errors.ts';
import { atMost, inTurn, jsonBody, signedIn, type Http } from '../http.ts';
import { announce } from '../live/announce.ts';
import { textsOf } from '../messages/push.ts';
import { isTaken, writeRecord } from '../records/write.ts';
import { journal, live, peopleOf, staysInTeam, teamsIWriteFor } from '../rules/fragments.ts';
import type { Writing } from '../writing.ts';

const limit = { most: 200, seconds: day };

interface Copy {
  /** The new journal's, drawn by whoever asks, so that a lost answer makes no second copy. */
  id: string;
  story: string;
  teamId: string;
  groupId: string | null;
  keepCopy: boolean;
}

/**
 * Whose moments of the journal `j` come along to a team: those of its people. What others wrote in a copy that stays in another
 * team does not.
 */
const comesAlong = (moment: string, caller: string, team: string) =>
  `${moment}."userId" in ${peopleOf(team)}
    and (${moment}."userId" = ${caller} or j."staysInTeamId" is not distinct from ${team} or not ${staysInTeam('j')})`;
/** The copy of a record has an id that follows from the one it is made of. */
const idFor = (key: string) => `md5($1 || ${key})::uuid::text`;

/**
 * Stores copies of the records `r` that a condition selects, with some fields of their own. `$3` is whoever makes them, whose
 * room they take.
 */
async function copyAll(
  tx: Querier,
  record: RecordName,
  changed: Record<string, string>,
  from: string,
  values: unknown[],
): Promise<void> {
  const { fields, generated = {} } = described[record];
  const own: Record<string, string> = { id: idFor('r."id"'), _version: '1', _author: '$3::text', ...changed };
  const names = ['_author', ...Object.keys(fields).filter((name) => !generated[name])];
  await tx.query(
    `insert into "${record}" (${names.map((name) => `"${name}"`).join(', ')})
     select ${names.map((name) => own[name] ?? `r."${name}"`).join(', ')} from "${record}" r ${from}`,
    values,
  );
}

/** Names of those whose moments would stay behind. */
async function staying(db: Querier, caller: string, story: unknown, teamId: unknown): Promise<string[]> {
  const people = await db.query<{ name: string | null }>(
    `select distinct u."fullName" as name from "NarevoMoment" m join "NarevoStorybook" j on j."id" = m."storybookId" join "NarevoUser" u on u."id" = m."userId"
     where j."id" = $3 and ${journal.edit('j')} and $2 in ${teamsIWriteFor} and ${live('m')} and not (${comesAlong('m', '$1', '$2')}) order by 1`,
    [caller, teamId, story],
  );
  return people.map(({ name }) => name ?? '');
}

/**
 * Makes a journal of the caller's for a team out of another one, with all that people of the team have written there. Unless
 * a copy is wanted, the other one goes to the bin.
 */
async function copyToTeam(writing: Writing, { id, story, teamId, groupId, keepCopy }: Copy): Promise<string> {
  const { tx, caller, now, changes } = writing;
  const [source] = await tx.query<{ name: string; own: boolean; language: string | null }>(
    `select j."name", j."userId" = $1 as own, u."languageCodeId" as language from "NarevoStorybook" j join "NarevoUser" u on u."id" = $1
     where j."id" = $2 and ${journal.edit('j')} and j."deleteFlag" is not true and j."astate" <> 'blocked' for update of j`,
    [caller, story],
  );
  const [made] = await tx.query<{ mine: boolean }>(
    'select "userId" = $1 as mine from "NarevoStorybook" where "id" = $2',
    [caller, id],
  );
  if (made?.mine) return id;
  if (made) throw badInput('this id is taken');
  if (!source || !(source.own || keepCopy))
    throw new Refusal('notAllowed', 'only its owner moves a journal, and its editors copy it');
  if (!(await allow(tx, `team copies ${caller}`, limit))) throw new Refusal('tooMany', 'too many copies in a day');

  const time = now.toISOString();
  const texts = await textsOf(source.language);
  const name = keepCopy ? texts['copyOf']!.replace('{_}', () => source.name) : source.name;
  await copyAll(
    tx,
    'NarevoStorybook',
    {
      id: '$1',
      userId: '$3::text',
      name: '$4::text',
      created: '$5::text',
      modified: '$5::text',
      createdAt: '$5::text',
      updatedAt: '$5::text',
      _lastChangedAt: '$6::float8',
      astate: `'team'`,
      privateStateType: 'null',
      aviews: '0',
      numberActiveMoments: '0',
      isCreatedFromTemplate: 'false',
      knownAs: 'null',
      // An editor has no right to take what others wrote any further.
      staysInTeamId: 'case when r."userId" <> $3 or r."staysInTeamId" is not null then $7::text end',
    },
    'where r."id" = $2',
    [id, story, caller, name, time, now.getTime(), teamId],
  );
  if (await isTaken(writing, 'NarevoStorybook', id)) throw badInput('this id is taken');
  const ofStory = `join "NarevoStorybook" j on j."id" = $4`;
  const of = `join "NarevoMoment" m on m."id" = r."momentId" ${ofStory} where m."storybookId" = $4 and ${live('m')} and ${live('r')} and ${comesAlong('m', '$3', '$2')}`;
  const values = [id, teamId, caller, story];
  await copyAll(
    tx,
    'NarevoMoment',
    { storybookId: '$1' },
    `${ofStory} where r."storybookId" = $4 and ${live('r')} and ${comesAlong('r', '$3', '$2')}`,
    values,
  );
  await copyAll(tx, 'MomentMedia', { momentId: idFor('r."momentId"') }, of, values);
  await copyAll(tx, 'NarevoStorybookcategory', { storybookId: '$1' }, `where r."storybookId" = $2 and ${live('r')}`, [
    id,
    story,
    caller,
  ]);
  changes.push({ record: 'NarevoStorybook', kind: 'create', key: id });
  // By the rules that hold for the caller, who may not write for every team.
  await writeRecord(writing, 'create', 'NarevoTeamStorybooks', { teamId, storybookId: id, groupId });
  if (!keepCopy) await writeRecord(writing, 'update', 'NarevoStorybook', { id: story, deleteFlag: true });
  return id;
}

const isId = (value: unknown): value is string => typeof value === 'string' && /^[\w-]{1,100}$/.test(value);

/** Copies and moves journals to teams. */
export function serveTeamCopies(http: Http, db: Database, texts: Texts): void {
  http.post('/v1/teamcopies', atMost(4096), inTurn, async (context) => {
    const caller = signedIn(context);
    const { id, story, teamId, groupId = null, keepCopy = false } = await jsonBody(context);
    if (!isId(story) || !isId(teamId)) throw badInput('name a journal and a team');
    // Without an id for the new journal, it is only asked what would stay behind.
    if (id === undefined) return context.json({ staying: await staying(db, caller, story, teamId) });
    if (!isId(id) || (groupId !== null && !isId(groupId))) throw badInput('the ids are not well formed');
    await texts.takeCopy(caller, story);
    const made = await db.transaction(async (tx) => {
      const writing: Writing = { tx, caller, now: new Date(), changes: [] };
      const copy = await copyToTeam(writing, { id, story, teamId, groupId, keepCopy: keepCopy === true });
      await announce(tx, writing.changes);
      return copy;
    });
    return context.json({ id: made });
  });
}
