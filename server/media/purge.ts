import type { RecordName } from '../../schema/index.ts';
import type { Database, Querier } from '../db/index.ts';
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

/** What goes with a journal, and with its moments. */
const ofJournal: readonly (RecordName | 'ShareDecision')[] = [
  'NarevoMoment',
  'NarevoLike',
  'NarevoStorybookcategory',
  'NarevoStoryownershiprequest',
  'NarevoStorybookSharesAndInvites',
  'NarevoInvite',
  'NarevoContributerequest',
  'NarevoStorybookLink',
  'NarevoTeamStorybooks',
  'NarevoChatGPTResponse',
  'ShareDecision',
];
const ofMoment = ['MomentMedia', 'NarevoComment', 'NarevoLike'] as const satisfies RecordName[];

/** What was deleted is found at once. An index over a field that changes would make every change dearer. */
export const purgeIndexes = ['NarevoMoment', ...ofMoment].map(
  (record) => `create index if not exists "${record}_deleted" on "${record}" ("id") where "_deleted"`,
);

/** Removes what moments that are gone have left. */
export async function clearMoments(tx: Querier, ids: string[]): Promise<void> {
  for (const record of ofMoment) await tx.query(`delete from "${record}" where "momentId" = any($1)`, [ids]);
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
  for (const record of ofJournal) await tx.query(`delete from "${record}" where "storybookId" = any($1)`, [ids]);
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

/** Removes for good what was deleted some days ago in journals that live on; a moment goes with everything in it. */
export const purgeDeleted = (db: Database, now = Date.now()): Promise<number> =>
  inParts(() =>
    db.transaction(async (tx) => {
      const over = (record: RecordName) =>
        tx.query<{ id: string }>(
          `delete from "${record}" where "id" in (select "id" from "${record}"
             where "_deleted" and "_lastChangedAt" < $1 limit ${atOnce} for update skip locked)
           returning "id"`,
          [now - grace],
        );
      const moments = await over('NarevoMoment');
      await clearMoments(
        tx,
        moments.map(({ id }) => id),
      );
      const parts = [moments.length];
      for (const record of ofMoment) parts.push((await over(record)).length);
      return Math.max(...parts);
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
