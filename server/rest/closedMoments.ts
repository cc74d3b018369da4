import type { Database } from '../db/index.ts';
import { inTurn, signedIn, type Http } from '../http.ts';
import { journal, live } from '../rules/fragments.ts';

/** Moments that one answer names: enough to begin with, and the next ones follow once these are deleted. */
const most = 2000;

/**
 * What somebody has written in journals that no longer open for them, such as an editor's copy: it stays theirs to delete. They
 * learn nothing of the journals but that their moments are still there, nor titles that somebody else has given these.
 */
export function serveClosedMoments(http: Http, db: Database): void {
  http.get('/v1/closedmoments', inTurn, async (context) => {
    const journals = await db.query(
      `select json_agg(json_build_object('id', m."id", 'title', m."title", 'date', m."date") order by m."date" desc) as moments
       from (select m."id", case when strpos(coalesce(m."extraParams", $1::text), $1::text) > 0 then m."title" end as "title",
           m."date", m."storybookId" from "NarevoMoment" m join "NarevoStorybook" j on j."id" = m."storybookId"
         where m."userId" = $1 and j."userId" <> $1 and ${live('m')} and j."_deleted" is not true and not ${journal.read('j')}
         order by m."date" desc limit ${most}) m
       group by m."storybookId" order by max(m."date") desc`,
      [signedIn(context)],
      'moments in closed journals',
    );
    return context.json(journals);
  });
}
