import type { Querier } from '../db/index.ts';

/** So many within so many seconds, and how long it then stays closed (as long as they are within that time when not given). */
export interface Limit {
  most: number;
  seconds: number;
  pause?: number;
}

/** Counts one more of its kind; false when there have been too many. All servers count together. */
export async function allow(db: Querier, key: string, { most, seconds, pause = 0 }: Limit): Promise<boolean> {
  const counted = await db.query(
    `insert into "Attempt" as a ("key", "times") values ($1, array[now()])
     on conflict ("key") do update set "times" = (array[now()] || a."times")[1:$2::int]
     where not coalesce(
       a."times"[$2::int] > now() - make_interval(secs => $3)
         or (a."times"[$2::int] > a."times"[1] - make_interval(secs => $3) and a."times"[1] > now() - make_interval(secs => $4)),
       false)
     returning 1`,
    [key, most, seconds, pause],
  );
  return counted.length > 0;
}

export async function forget(db: Querier, key: string): Promise<void> {
  await db.query('delete from "Attempt" where "key" = $1', [key]);
}
