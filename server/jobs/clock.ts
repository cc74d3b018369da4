import type { Database } from '../db/index.ts';

const day = 86_400_000;
/** Days in which the clock has to go on evenly before anything is removed for good. */
const even = 7 * day;
const longestGap = 2 * day;
/** The same for a server that rests in between: days on which it ran, and on which nobody has put the clock back. */
const daysAwake = 7;

interface Runs {
  since: number;
  last: number;
  /** What the clock said first on each of the latest days on which the server ran. */
  days?: number[];
}

/**
 * The time up to which everything is over beyond doubt, since the clock has gone on from there without being put back.
 * Nothing is while it may be wrong: a jump ahead looks the same as days on which the server was off.
 */
export async function surelyPast(db: Database, now = Date.now()): Promise<number | undefined> {
  const [kept] = await db.query<{ value: string }>(`select "value" from "Setting" where "name" = 'clock'`);
  const known = kept && (JSON.parse(kept.value) as Runs);
  const before = known && now >= known.last - day / 24 ? known : undefined;
  const since = before && now <= before.last + longestGap ? before.since : now;
  const { days = [] } = before ?? {};
  const isNewDay = Math.floor(now / day) > Math.floor((days.at(-1) ?? 0) / day);
  const latest = isNewDay ? [...days, now].slice(-daysAwake - 1) : days;
  await db.query(
    `insert into "Setting" ("name", "value") values ('clock', $1) on conflict ("name") do update set "value" = excluded."value"`,
    [JSON.stringify({ since, last: now, days: latest } satisfies Runs)],
  );
  if (now - since >= even) return now - longestGap;
  return latest.length > daysAwake ? latest[0] : undefined;
}
