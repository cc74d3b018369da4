import type { Database } from '../db/index.ts';
import { Refusal } from '../errors.ts';
import { atMost, inTurn, jsonBody, signedIn, type Http } from '../http.ts';
import { tellPeople } from '../live/news.ts';
import { blocked, journal } from '../rules/fragments.ts';
import { findable } from '../rules/index.ts';

/** Numbers about somebody that everybody may know, and what people do with all of their notifications at once. */
export function servePeople(http: Http, db: Database): void {
  http.get('/v1/people/:id', inTurn, async (context) => {
    const caller = signedIn(context);
    // Who follows whom is between the two of them; how many there are is not. Of journals, those count that one may read.
    const [figures] = await db.query(
      `select
         (select count(*)::int from "NarevoStorybook" j
          where j."userId" = u."id" and j."_deleted" is not true and j."deleteFlag" is not true and ${journal.read('j')}
            and ${findable('NarevoStorybook', 'j').join(' and ')}) as stories,
         (select count(*)::int from "NarevoUserfollower" f where f."userId" = u."id" and f."_deleted" is not true) as followers,
         (select count(*)::int from "NarevoUserfollower" f where f."followerId" = u."id" and f."_deleted" is not true) as following
       from "NarevoUser" u
       where u."id" = $2 and u."isDeleted" is not true and not ${blocked('$1::text', 'u."id"')}`,
      [caller, context.req.param('id')],
      'figures of a person',
    );
    if (!figures) throw new Refusal('notFound', 'there is no such person');
    return context.json(figures);
  });

  http.post('/v1/notifyall', atMost(4096), inTurn, async (context) => {
    const caller = signedIn(context);
    const { userId = caller } = await jsonBody(context);
    if (userId !== caller) throw new Refusal('notAllowed', 'nobody reads the notifications of others');
    const now = new Date();
    await db.query(
      `update "NarevoNotification" set "isRead" = true, "_version" = "_version" + 1, "updatedAt" = $2, "_lastChangedAt" = $3
       where "userId" = $1 and "isRead" is not true and "_deleted" is not true`,
      [caller, now.toISOString(), now.getTime()],
    );
    await tellPeople(db, 'notifications', [caller], null);
    return context.json({ success: true });
  });
}
