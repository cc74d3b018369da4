import type { Database } from '../db/index.ts';
import { inTurn, signedIn, type Http } from '../http.ts';

/** Days that are told at most, the newest first. */
const most = 400;

/** What the assistant took and what a welcome brought, day by day. Invitations and purchases are records of their own. */
export function serveStars(http: Http, db: Database): void {
  http.get('/v1/stars', inTurn, async (context) => {
    const caller = signedIn(context);
    const days = await db.query(
      `select reason, sum("stars")::float8 as stars, max("at") as at from (
         select split_part("reason", ' ', 1) as reason, "stars", "at" from "StarEntry" where "userId" = $1) entries
       where reason in ('welcome', 'suggestion', 'prompts')
       group by reason, date_trunc('day', "at") having sum("stars") <> 0 order by at desc limit ${most}`,
      [caller],
    );
    return context.json(days);
  });
}
