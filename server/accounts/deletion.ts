import { described, recordNames, type RecordName } from '../../schema/index.ts';
import { passOn } from '../chat/moderator.ts';
import type { Database, Querier } from '../db/index.ts';
import type { Worker } from '../jobs/index.ts';
import { announce } from '../live/announce.ts';
import { tellOfRecords } from '../live/news.ts';
import { fileFields } from '../media/holders.ts';
import { clearChannels, clearJournals, clearMoments } from '../media/purge.ts';
import { closeAccounts } from '../records/closing.ts';
import { endTeamShares } from '../records/access.ts';
import { endFormerPasswords, renewFormerPasswords } from '../records/childPasswords.ts';
import { leaveChildren, leaveTeam } from '../records/leaving.ts';
import { isInTeam } from '../records/teamInvites.ts';
import { endTeam } from '../records/teams.ts';
import { writeRecord } from '../records/write.ts';
import { belongings } from '../rules/belongings.ts';
import type { Writing } from '../writing.ts';
import { personById, takeShares, type Addresses, type Person } from './people.ts';

/** Days in which somebody can have a deleted account back. */
const DAYS = 30;

const oneAtATime = (tx: Querier, id: string) => tx.query('select 1 from "NarevoUser" where "id" = $1 for update', [id]);

/**
 * Takes everything of an account out of the tables, where no road leads to it any more, and ends its sessions.
 * Journals go first and come back last, so that the number of moments in each stays as it was.
 */
export async function archiveAccount(tx: Querier, id: string): Promise<void> {
  await oneAtATime(tx, id);
  const idsIn = async (record: RecordName) =>
    (await tx.query<{ id: string }>(`select "id" from "${record}" where "userId" = $1`, [id])).map((row) => row.id);
  await passOn(tx, id);
  const [journals, moments] = [await idsIn('NarevoStorybook'), await idsIn('NarevoMoment')];
  for (const record of recordNames) {
    const belongs = belongings[record];
    if (!belongs) continue;
    const ways = [
      ...(belongs.to ?? []).map((field) => `r."${field}" = $1`),
      ...(belongs.journal && !belongs.stays ? [`r."${belongs.journal}" = any($2)`] : []),
      ...(belongs.moment && !belongs.stays ? [`r."${belongs.moment}" = any($3)`] : []),
    ];
    const files = fileFields(record).map((field) => `gone."${field}"`);
    await tx.query(
      `with given as (select $1::text, $2::text[], $3::text[]),
         gone as (delete from "${record}" r where ${ways.join(' or ')} returning r.*)
       insert into "ArchivedRecord" ("userId", "record", "row", "files")
       select $1, '${record}', to_jsonb(gone), array_remove(array[${files.join(', ')}]::text[], null) from gone`,
      [id, journals, moments],
    );
  }
  await tx.query(
    `update "NarevoUser" set "isDeleted" = true, "deletedAccountAt" = coalesce("deletedAccountAt", $2), "_version" = "_version" + 1 where "id" = $1`,
    [id, new Date().toISOString()],
  );
  await tx.query('delete from "AccountSession" where "userId" = $1', [id]);
}

/** Tells the people of somebody's teams, conversations and journals that they are gone, or there again. */
async function tellOfPlaces(tx: Querier, id: string): Promise<void> {
  for (const [record, person] of [
    ['NarevoTeam', 'createdByUserId'],
    ['NarevoTeamUsers', 'userId'],
    ['NarevoParentTeams', 'parentId'],
    ['NarevoChannelMember', 'userId'],
  ] as const) {
    const links = await tx.query<{ id: string }>(`select "id" from "${record}" where "${person}" = $1`, [id]);
    await tellOfRecords(
      tx,
      record,
      links.map((link) => link.id),
    );
  }
  const journals = await tx.query<{ id: string }>(
    `select "id" from "NarevoStorybook" where "userId" = $1
     union select "storybookId" from "NarevoMoment" where "userId" = $1 and "_deleted" is not true`,
    [id],
  );
  await tellOfRecords(
    tx,
    'NarevoStorybook',
    journals.map((journal) => journal.id),
  );
}

/** Puts away what belongs to accounts that have been closed. Their teams hear of it once: there may be hundreds of children. */
export const archiveWorkers = (db: Database): Record<string, Worker> => ({
  archive: async ({ ids }) => {
    const teams = await db.query<{ id: string }>(
      'select distinct "teamId" as id from "NarevoTeamUsers" where "userId" = any($1)',
      [ids],
    );
    for (const id of ids as string[])
      await db.transaction(async (tx) => {
        await oneAtATime(tx, id);
        // Somebody may have come back just now.
        const closed = await tx.query('select 1 from "NarevoUser" where "id" = $1 and "isDeleted"', [id]);
        if (closed.length) await archiveAccount(tx, id);
      });
    await tellOfRecords(
      db,
      'NarevoTeam',
      teams.map((team) => team.id),
    );
  },
});

/** What somebody was in the teams of others ends with the account: whoever runs them has seen them go. */
async function leaveTeams(writing: Writing): Promise<void> {
  const { tx, caller, now, changes } = writing;
  const places = await tx.query<{ id: string; team: string; goesOn: boolean }>(
    `update "NarevoParentTeams" r set "_deleted" = true, "_version" = r."_version" + 1, "_lastChangedAt" = $2
     from "NarevoTeam" t join "NarevoUser" o on o."id" = t."createdByUserId"
     where r."parentId" = $1 and r."_deleted" is not true and t."id" = r."teamId" and o."id" <> $1
     returning r."id", t."id" as team, t."_deleted" is not true and o."isDeleted" is not true as "goesOn"`,
    [caller, now.getTime()],
  );
  for (const { id, team, goesOn } of places) {
    changes.push({ record: 'NarevoParentTeams', kind: 'delete', key: id });
    if (goesOn) await leaveTeam(writing, team, caller);
  }
}

/**
 * Somebody leaves. Children in a team of somebody else stay with its owner; the others go along, and come back with their
 * parent.
 */
export async function leave(tx: Querier, id: string): Promise<void> {
  await oneAtATime(tx, id);
  const writing: Writing = { tx, caller: id, now: new Date(), changes: [] };
  await leaveTeams(writing);
  const teams = await tx.query<{ id: string }>(
    `select distinct t."id" from (select "id" from "NarevoUser" where "parentId" = $1 union select "id" collate "C" from "Account" where "passwordBy" = $1) u
       join "NarevoTeamUsers" x on x."userId" = u."id" join "NarevoTeam" t on t."id" = x."teamId" join "NarevoUser" o on o."id" = t."createdByUserId"
     where x."_deleted" is not true and t."_deleted" is not true and o."id" <> $1 and o."isDeleted" is not true`,
    [id],
  );
  for (const team of teams) await leaveChildren(writing, team.id, id);
  await announce(tx, writing.changes);
  const children = await tx.query<{ id: string }>(
    'select "id" from "NarevoUser" where "parentId" = $1 and "isDeleted" is not true',
    [id],
  );
  await tellOfPlaces(tx, id);
  await archiveAccount(tx, id);
  const [left] = await tx.query<{ at: string }>('select "deletedAccountAt" as at from "NarevoUser" where "id" = $1', [
    id,
  ]);
  await closeAccounts(
    tx,
    children.map((child) => child.id),
    left!.at,
  );
}

/** Somebody else may have an old phone by now. The app says on which one its owner is. */
const notBack: readonly RecordName[] = ['NarevoMobiledevice'];

/**
 * A child doesn't come back into teams that its parent account has left since, nor with a password of somebody who no longer
 * looks after it: these people would be back with it.
 */
async function checkPlaces(tx: Querier, child: string, parent: string): Promise<void> {
  const writing: Writing = { tx, caller: parent, now: new Date(), changes: [] };
  const places = await tx.query<{ id: string; team: string }>(
    `select x."id", t."id" as team from "NarevoTeamUsers" x join "NarevoTeam" t on t."id" = x."teamId"
     where x."userId" = $1 and x."_deleted" is not true and t."_deleted" is not true`,
    [child],
  );
  for (const { id, team } of places)
    if (await isInTeam(tx, team, parent)) await endFormerPasswords(writing, team, [child]);
    else await writeRecord(writing, 'delete', 'NarevoTeamUsers', { id });
  await renewFormerPasswords(tx, [child]);
  await announce(tx, writing.changes);
}

/** While somebody was away, others may have deleted what they had written in their journals, or have come back themselves. */
async function countAgain(tx: Querier, owner: string): Promise<void> {
  const moments = `select count(*) from "NarevoMoment" m where m."storybookId" = j."id" and m."_deleted" is not true`;
  await tx.query(
    `update "NarevoUserEbook" b set "outdated" = true from "NarevoStorybook" j
     where j."userId" = $1 and b."storybookId" = j."id" and b."ebookPath" <> '' and j."numberActiveMoments" > (${moments})`,
    [owner],
  );
  await tx.query(
    `update "NarevoStorybook" j set "numberActiveMoments" = (${moments}), "firstPhoto" = first_photo("id") where "userId" = $1`,
    [owner],
  );
}

/** Whoever has left a team while its journals were away, or was removed from it, doesn't come back into them. */
async function endFormerShares(tx: Querier, owner: Person): Promise<void> {
  const writing: Writing = { tx, caller: owner.id, now: new Date(), changes: [] };
  const places = `select "teamId", "parentId" as person, "_deleted" as over, "_lastChangedAt" as at from "NarevoParentTeams"
    union all select "teamId", "userId", "_deleted", "_lastChangedAt" from "NarevoTeamUsers"`;
  const left = await tx.query<{ team: string; person: string }>(
    `with places as (${places}) select distinct p."teamId" as team, p.person from places p
     where p.over and p.at >= $2 and p.person <> $1
       and p."teamId" in (select x."teamId" from "NarevoTeamStorybooks" x join "NarevoStorybook" j on j."id" = x."storybookId" where j."userId" = $1)
       and not exists (select 1 from places o where o."teamId" = p."teamId" and o.person = p.person and o.over is not true)`,
    [owner.id, Date.parse(owner.deletedAccountAt!)],
  );
  for (const { team, person } of left) await endTeamShares(writing, team, person);
  await announce(tx, writing.changes);
}

/** Puts everything back where it was. What has come into its place meanwhile stays. */
export async function restoreAccount(tx: Querier, person: Person, addresses: Addresses): Promise<void> {
  await oneAtATime(tx, person.id);
  // Each moment is counted before its journal is there, which knows its number.
  await tx.query('set constraints all immediate');
  for (const record of recordNames.toReversed().filter((name) => !notBack.includes(name))) {
    const { fields, generated = {} } = described[record];
    const columns = ['_author', ...Object.keys(fields).filter((name) => !generated[name])];
    await tx.query(
      `insert into "${record}" (${columns.map((name) => `"${name}"`).join(', ')})
       select ${columns.map((name) => `r."${name}"`).join(', ')}
       from "ArchivedRecord" a, jsonb_populate_record(null::"${record}", a."row") r
       where a."userId" = $1 and a."record" = '${record}' on conflict do nothing`,
      [person.id],
    );
  }
  await tx.query('delete from "ArchivedRecord" where "userId" = $1', [person.id]);
  await countAgain(tx, person.id);
  // Whom an editor has removed meanwhile doesn't come back through this person's links.
  await tx.query(
    `update "ShareDecision" d set "before" = "before" || l.ids from (
       select l."storybookId", array_agg(l."id") as ids from "NarevoStorybookLink" l join "NarevoStorybook" j on j."id" = l."storybookId"
       where l."_author" = $1 and j."userId" <> $1 group by 1) l
     where d."storybookId" = l."storybookId"`,
    [person.id],
  );
  await tx.query(
    `update "NarevoUser" set "isDeleted" = false, "deletedAccountAt" = null, "_version" = "_version" + 1 where "id" = $1`,
    [person.id],
  );
  await endFormerShares(tx, person);
  if (person.parentId) await checkPlaces(tx, person.id, person.parentId);
  await takeShares(tx, person, addresses);
  await tellOfPlaces(tx, person.id);

  const children = await tx.query<{ id: string }>(
    'select "id" from "NarevoUser" where "parentId" = $1 and "isDeleted" and "deletedAccountAt" = $2',
    [person.id, person.deletedAccountAt],
  );
  for (const { id } of children) await restoreAccount(tx, (await personById(tx, id))!, addresses);
}

/** Removes for good the accounts that nobody has wanted back. Their files go with the next purge of files. */
export async function purgeAccounts(db: Database, now: number): Promise<void> {
  const begun = new Date(now - DAYS * 86_400_000).toISOString();
  const over = (on: Querier, id?: string) =>
    on.query<{ id: string }>(
      `select "id" from "NarevoUser" where "isDeleted" and "deletedAccountAt" < $1 and ($2::text is null or "id" = $2) for update skip locked`,
      [begun, id],
    );
  for (const { id } of await over(db))
    await db.transaction(async (tx) => {
      // Somebody may have come back just now.
      if (!(await over(tx, id)).length) return;
      // A request that was under way when the account was deleted may have left something.
      await archiveAccount(tx, id);
      // Others have gone on with the team until now; children in it stay with their parents.
      const writing: Writing = { tx, caller: id, now: new Date(), changes: [] };
      const teams = await tx.query<{ id: string; children: string[]; elsewhere: string[] }>(
        `select t."id", array(select x."userId" from "NarevoTeamUsers" x where x."teamId" = t."id" and x."_deleted" is not true) as children,
           array(select x."userId" from "NarevoTeamUsers" x where x."teamId" = t."id" and x."_deleted" is not true
           and exists (select 1 from "NarevoTeamUsers" o where o."userId" = x."userId" and o."teamId" <> t."id" and o."_deleted" is not true)) as elsewhere
         from "NarevoTeam" t where t."createdByUserId" = $1`,
        [id],
      );
      for (const team of teams) {
        await endTeam(tx, team.id, writing.now);
        await endFormerPasswords(writing, team.id, team.elsewhere);
        await renewFormerPasswords(tx, team.children);
      }
      await announce(tx, writing.changes);
      await tx.query('delete from "NarevoTeam" where "createdByUserId" = $1', [id]);
      const archived = async (record: RecordName) =>
        (
          await tx.query<{ id: string }>(
            `select "row"->>'id' as "id" from "ArchivedRecord" where "userId" = $1 and "record" = $2`,
            [id, record],
          )
        ).map((row) => row.id);
      // What others have written there goes with it.
      await clearJournals(tx, await archived('NarevoStorybook'));
      await clearMoments(tx, await archived('NarevoMoment'));
      await clearChannels(tx, await archived('NarevoChannel'));
      for (const table of [
        'ArchivedRecord',
        'StarEntry',
        'ShortLink',
        'AcceptedChange',
        'ShareDecision',
        'AccountSpace',
        'TeamImport',
      ])
        await tx.query(`delete from "${table}" where "userId" = $1`, [id]);
      await tx.query('delete from "NarevoStorybookSharesAndInvites" where "shareToUserID" = $1', [id]);
      // Whatever was counted of them ends with their id.
      await tx.query(`delete from "Attempt" where strpos("key", $1) > 0`, [id]);
      await tx.query('delete from "NarevoUser" where "id" = $1', [id]);
      await tx.query('delete from "Account" where "id" = $1', [id]);
    });
}
