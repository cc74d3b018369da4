/*
 * Puts signed-in people straight into the database and returns the header with which each can ask
 * the server. Accounts, users and sessions get the same numbered ids, and the header is computed
 * here from the secret kept for that database.
 */
import { createHmac } from 'node:crypto';

import type { Database } from '../../server/db/index.ts';
import { serverSecret } from '../../server/accounts/secret.ts';
import { keyFor } from '../../server/secret.ts';
import { readSettings } from '../../server/settings.ts';

export interface BenchPerson {
  id: string;
  /** The header that lets them in. */
  authorization: string;
}

export async function removePeople(db: Database): Promise<void> {
  for (const table of ['Account', 'NarevoUser'])
    await db.query(`delete from "${table}" where "id" like 'bench-person-%'`);
}

/** People who are signed in. Signing up one by one, as people do, would take minutes. */
export async function addPeople(db: Database, count: number): Promise<BenchPerson[]> {
  // The ids are the same in each run, so rows left from an earlier one would collide with the
  // inserts.
  await removePeople(db);
  // A piece of SQL, not a value: n runs from 1, so a count of 3 gives bench-person-1 to
  // bench-person-3.
  const person = `'bench-person-' || n`;
  const from = `from generate_series(1, ${count}) n`;
  await db.query(`insert into "Account" ("id", "name", "email", "emailVerified", "createdAt", "updatedAt")
    select ${person}, 'Somebody', ${person} || '@example.com', true, now(), now() ${from}`);
  await db.query(`insert into "NarevoUser" ("id", "fullName") select ${person}, 'Somebody' ${from}`);
  await db.query(`insert into "AccountSession" ("id", "token", "userId", "expiresAt", "createdAt", "updatedAt")
    select ${person}, ${person}, ${person}, now() + interval '1 day', now(), now() ${from}`);
  const key = keyFor(await serverSecret(db, readSettings().secret), 'accounts');
  return Array.from({ length: count }, (_, at) => {
    // Must match the ids made in SQL, which start at 1 while at starts at 0.
    const id = `bench-person-${at + 1}`;
    // The session's token equals the id, so the id is what gets signed; the signature follows it
    // after a dot.
    return { id, authorization: `Bearer ${id}.${createHmac('sha256', key).update(id).digest('base64')}` };
  });
}
