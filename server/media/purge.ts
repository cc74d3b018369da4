import { described, recordNames, type RecordName } from '../../schema/index.ts';
import type { Database, Querier } from '../db/index.ts';
import { belongings } from '../rules/belongings.ts';
import { canBeDeleted } from '../rules/index.ts';
import type { Copies } from './copies.ts';
import { needed, videoKey } from './holders.ts';
import { folders } from './places.ts';
import type { FileStore } from './store.ts';

const day = 86_400_000;
/** So long a file waits for its record, and both stay after the record was deleted. */
const grace = 7 * day;
const atOnce = 200;

/** Whoever holds this lock of the database's still wants the files that records named a moment ago. */
export const filesWanted = 4713;

/** What can be deleted while its journal lives on. */
const parts = recordNames.filter((name) => canBeDeleted(name) && name !== 'NarevoStorybook');
/** What was deleted is found at once. An index over a field that changes would make every change dearer. */
export const purgeIndexes = parts.map(
  (name) => `create index if not exists "${name}_deleted" on "${name}" ("${described[name].key}") where "_deleted"`,
);

/** Removes every record that names one of them as its journal, or its moment. */
async function clear(tx: Querier, what: 'journal' | 'moment', ids: string[]): Promise<void> {
  for (const record of recordNames) {
    const field = belongings[record]?.[what];
    if (field) await tx.query(`delete from "${record}" where "${field}" = any($1)`, [ids]);
  }
}

/** Removes what moments that are gone have left. */
export async function clearMoments(tx: Querier, ids: string[]): Promise<void> {
  await clear(tx, 'moment', ids);
}

/** Removes what conversations that are gone have left. */
export async function clearChannels(tx: Querier, ids: string[]): Promise<void> {
  for (const record of ['NarevoChannelMessage', 'NarevoChannelMember'] satisfies RecordName[])
    await tx.query(`delete from "${record}" where "channelId" = any($1)`, [ids]);
}

/** Removes what journals that are gone have left, moments and all. */
export async function clearJournals(tx: Querier, ids: string[]): Promise<void> {
  if (!ids.length) return;
  const moments = await tx.query<{ id: string }>(`select "id" from "NarevoMoment" where "storybookId" = any($1)`, [
    ids,
  ]);
  await clearMoments(
    tx,
    moments.map(({ id }) => id),
  );
  const channels = await tx.query<{ id: string }>(
    `delete from "NarevoChannel" where "storybookId" = any($1) returning "id"`,
    [ids],
  );
  await clearChannels(
    tx,
    channels.map(({ id }) => id),
  );
  await clear(tx, 'journal', ids);
  await tx.query('delete from "ShareDecision" where "storybookId" = any($1)', [ids]);
  // Whoever comes back to a deleted account finds nothing of their own in it, nor does somebody who takes its id.
  await tx.query(
    `with gone as (delete from "ArchivedRecord" where "row"->>'storybookId' = any($1) returning "row"->>'id' as id)
     delete from "ArchivedRecord" where "row"->>'momentId' in (select id from gone)`,
    [ids],
  );
}

/** Works through everything in parts, each a transaction of its own. */
async function inParts(part: () => Promise<number>): Promise<number> {
  let total = 0;
  for (let done = atOnce; done === atOnce; total += done) done = await part();
  return total;
}

/** Removes for good the journals whose time in the bin is over, with everything in them. */
export const purgeJournals = (db: Database, now = Date.now()): Promise<number> =>
  inParts(() =>
    db.transaction(async (tx) => {
      // The journal goes first, so that nobody counts its moments down one by one.
      const journals = await tx.query<{ id: string }>(
        `delete from "NarevoStorybook" where "id" in (select "id" from "NarevoStorybook"
           where ("deleteFlag" and "deleteTime" < $1) or ("_deleted" and "_lastChangedAt" < $2)
           limit ${atOnce} for update skip locked)
         returning "id"`,
        [Math.floor(now / 1000), now - grace],
      );
      await clearJournals(
        tx,
        journals.map(({ id }) => id),
      );
      return journals.length;
    }),
  );

/** Whether somebody may come back to journals in the team. */
const hasArchived = `exists (select 1 from "ArchivedRecord" a where a."record" = 'NarevoTeamStorybooks' and a."row"->>'teamId' = r."teamId")`;

/**
 * Deleted records `r` that still say something: whoever has left a team doesn't come back by an invitation from before, nor
 * into journals whose owner comes back.
 */
const stillSays: Partial<Record<RecordName, string>> = {
  NarevoParentTeams: `(${hasArchived} or exists (select 1 from "NarevoTeamInvites" i where i."teamId" = r."teamId" and i."status" = 'pending'
    and i."_deleted" is not true and i."createdAt" <= r."updatedAt"))`,
  NarevoTeamUsers: hasArchived,
};

/** Removes for good what was deleted some days ago, addresses of withdrawn shares included; a moment goes with all in it. */
export const purgeDeleted = (db: Database, now = Date.now()): Promise<number> =>
  inParts(() =>
    db.transaction(async (tx) => {
      let most = 0;
      for (const name of parts) {
        const { key } = described[name];
        const gone = await tx.query<{ key: string }>(
          `delete from "${name}" where "${key}" in (select "${key}" from "${name}" r
             where "_deleted" and "_lastChangedAt" < $1 and not ${stillSays[name] ?? 'false'} limit ${atOnce} for update skip locked)
           returning "${key}" as key`,
          [now - grace],
        );
        if (name === 'NarevoMoment' && gone.length)
          await clearMoments(
            tx,
            gone.map((moment) => moment.key),
          );
        if (name === 'NarevoChannel' && gone.length)
          await clearChannels(
            tx,
            gone.map((channel) => channel.key),
          );
        most = Math.max(most, gone.length);
      }
      return most;
    }),
  );

/** Removes the conversations that everybody has left. Whoever has deleted their account may come back to theirs. */
export const purgeChannels = (db: Database): Promise<number> =>
  inParts(() =>
    db.transaction(async (tx) => {
      const gone = await tx.query<{ id: string }>(
        `delete from "NarevoChannel" where "id" in (select c."id" from "NarevoChannel" c
           where c."storybookId" is null
             and not exists (select 1 from "NarevoChannelMember" m where m."channelId" = c."id" and m."state" = 'in')
             and not exists (select 1 from "ArchivedRecord" a where a."record" = 'NarevoChannelMember' and a."row"->>'channelId' = c."id")
           limit ${atOnce} for update skip locked)
         returning "id"`,
      );
      await clearChannels(
        tx,
        gone.map(({ id }) => id),
      );
      return gone.length;
    }),
  );

/** Removes the files that no record needs. What the server itself put there has no owner, and stays. */
export const purgeFiles = (db: Database, store: FileStore, copies: Copies, now = Date.now()): Promise<number> =>
  inParts(() =>
    db.transaction(async (tx) => {
      const [free] = await tx.query(`select 1 where pg_try_advisory_xact_lock_shared(${filesWanted})`);
      if (!free) return 0;
      const files = await tx.query<{ name: string; path: string | null }>(
        `delete from "MediaFile" where "name" in (select f."name" from "MediaFile" f
           where f."owner" is not null and f."stored" < to_timestamp($1::float8 / 1000) and not case
             when f."path" like '${folders['video-thumbs'].path}%'
               then exists (select 1 from "MediaFile" v where ${videoKey('v."name"')} = left(f."name", -7))
             else ${needed('f."name"', '$1::float8')} end
           limit ${atOnce} for update skip locked)
         returning "name", "path"`,
        [now - grace],
      );
      // Before the transaction ends: if the store fails, the names are still known and the files are tried again.
      for (const { name, path } of files) {
        if (path) await store.remove([path]);
        if (path?.startsWith(folders.images.path)) await copies.remove(name);
      }
      return files.length;
    }),
  );
