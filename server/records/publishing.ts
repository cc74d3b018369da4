import type { Database } from '../db/index.ts';
import { isFinal } from '../errors.ts';
import type { Worker } from '../jobs/index.ts';
import { announce } from '../live/announce.ts';
import type { Writing } from '../writing.ts';
import { writeRecord } from './write.ts';

/** Tells everybody who follows the owner of a journal that it is open to all now. */
export const publishWorkers = (db: Database): Record<string, Worker> => ({
  publish: async ({ storybookId }) => {
    const followers = await db.query<{ owner: string; follower: string }>(
      `select j."userId" as owner, f."followerId" as follower from "NarevoStorybook" j
         join "NarevoUserfollower" f on f."userId" = j."userId" and f."_deleted" is not true
       where j."id" = $1 and j."astate" = 'public' and j."deleteFlag" is not true and j."_deleted" is not true`,
      [storybookId],
    );
    for (const { owner, follower } of followers)
      try {
        await db.transaction(async (tx) => {
          const writing: Writing = { tx, caller: owner, now: new Date(), changes: [] };
          await writeRecord(writing, 'create', 'NarevoNotification', {
            callToAction: 'added_story',
            userId: follower,
            narevoNotificationTargetUserId: owner,
            narevoNotificationTargetStorybookId: storybookId,
          });
          await announce(tx, writing.changes);
        });
      } catch (error) {
        // One who is blocked hears nothing; the others do.
        if (!isFinal(error)) throw error;
      }
  },
});
