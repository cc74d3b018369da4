import { recountTexts } from '../capacity/space.ts';
import type { Database } from '../db/index.ts';
import { surelyPast } from '../jobs/clock.ts';
import { every, type Worker } from '../jobs/index.ts';
import { purgeAccounts } from './deletion.ts';

/**
 * Removes for good what has run out: deleted accounts, sessions, sign-ups that nobody confirmed within a week, lists of
 * members that were taken in, the names of changes that no device can still be trying to send, and jobs that were given
 * up a month ago.
 */
export async function clearAccounts(db: Database, now = Date.now()): Promise<void> {
  await purgeAccounts(db, now);
  const time = 'to_timestamp($1::float8 / 1000)';
  await db.query(`delete from "AccountSession" where "expiresAt" < ${time}`, [now]);
  await db.query(`delete from "TeamImport" where "made" < ${time} - interval '7 days'`, [now]);
  await db.query(`delete from "AcceptedChange" where "at" < ${time} - interval '90 days'`, [now]);
  await db.query(`delete from "Job" where "due" = 'infinity' and "made" < ${time} - interval '30 days'`, [now]);
  await db.query(
    `delete from "Account" a where a."createdAt" < ${time} - interval '7 days'
     and not exists (select 1 from "NarevoUser" u where u."id" = a."id")`,
    [now],
  );
}

/** Clears away every day what has run out, and codes, counters and messages that stayed here. */
export const sweepAccounts = (db: Database, mostTexts: number): Worker =>
  every(24, async () => {
    const past = await surelyPast(db);
    if (past !== undefined) await clearAccounts(db, past);
    await recountTexts(db, mostTexts);
    await db.query('delete from "AccountCode" where "expiresAt" < now()');
    await db.query(`delete from "Attempt" where "times"[1] < now() - interval '1 day'`);
    await db.query(`delete from "Message" where "sent" < now() - interval '7 days'`);
  });
