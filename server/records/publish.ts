import type { Database, Querier } from '../db/index.ts';
import { Refusal } from '../errors.ts';
import { enqueue, type Worker } from '../jobs/index.ts';
import { announce } from '../live/subscriptions.ts';
import { writeRecord, type Writing } from './write.ts';

/** Has everybody who follows its owner told that a journal is open to all now. */
export const publishLater = (on: Querier, storybookId: unknown): Promise<void> =>
  enqueue(on, 'publish', { storybookId }, { once: `publish ${String(storybookId)}` });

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
        if (!(error instanceof Refusal)) throw error;
      }
  },
});
