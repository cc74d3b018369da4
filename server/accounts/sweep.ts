import type { Database } from '../db/index.ts';
import { every, type Worker } from '../jobs/index.ts';
import { purgeAccounts } from './deletion.ts';

/**
 * Clears away every day what has run out: sessions, codes, counters, messages that stayed here, sign-ups that nobody
 * confirmed within a week, the names of changes that no device can still be trying to send, and deleted accounts.
 */
export const sweepAccounts = (db: Database): Worker =>
  every(24, async () => {
    await purgeAccounts(db);
    await db.query('delete from "AccountSession" where "expiresAt" < now()');
    await db.query('delete from "AccountCode" where "expiresAt" < now()');
    await db.query(`delete from "Attempt" where "times"[1] < now() - interval '1 day'`);
    await db.query(`delete from "Message" where "sent" < now() - interval '7 days'`);
    await db.query(`delete from "AcceptedChange" where "at" < now() - interval '90 days'`);
    await db.query(
      `delete from "Account" a where a."createdAt" < now() - interval '7 days'
       and not exists (select 1 from "NarevoUser" u where u."id" = a."id")`,
    );
  });
