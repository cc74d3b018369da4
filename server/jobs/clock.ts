import type { Database } from '../db/index.ts';

const day = 86_400_000;
/** Days in which the clock has to go on evenly before anything is removed for good. */
const even = 7 * day;
const longestGap = 2 * day;

interface Runs {
  since: number;
  last: number;
}

/**
 * The time up to which everything is over beyond doubt: a run on another day has found the same. Nothing is while the clock
 * may be wrong, since it has jumped lately, or the server was off for days, which looks the same.
 */
export async function surelyPast(db: Database, now = Date.now()): Promise<number | undefined> {
  const [kept] = await db.query<{ value: string }>(`select "value" from "Setting" where "name" = 'clock'`);
  const before = kept && (JSON.parse(kept.value) as Runs);
  const jumped = !before || now < before.last - day / 24 || now > before.last + longestGap;
  const since = jumped ? now : before.since;
  await db.query(
    `insert into "Setting" ("name", "value") values ('clock', $1) on conflict ("name") do update set "value" = excluded."value"`,
    [JSON.stringify({ since, last: now } satisfies Runs)],
  );
  return now - since < even ? undefined : now - longestGap;
}
