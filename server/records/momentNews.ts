import { allow, day } from '../capacity/limits.ts';
import type { Database } from '../db/index.ts';
import { enqueue, type Worker } from '../jobs/index.ts';
import { asked, blocked, journal } from '../rules/fragments.ts';
import type { Writing } from '../writing.ts';
import { storeNotices } from './notices.ts';

/** Whoever tells of a day adds several moments: people hear of them together, this long after the first. */
const pause = 2 * 60_000;
/** How often in a day somebody hears this of the same person. */
const daily = { most: 10, seconds: day };

/** Those with whom the journal `j` is shared, and its owner. */
const people = `(select j."userId" as id union select s."shareToUserID" from "NarevoStorybookSharesAndInvites" s
  where s."storybookId" = j."id" and s."_deleted" is not true and s."deleteTime" is null)`;

/** Has people told that the caller adds to a journal which they share. */
export async function tellOfMoment({ tx, caller, now }: Writing, storybookId: string): Promise<void> {
  const others = await tx.query(
    `select 1 from "NarevoStorybook" j, lateral ${people} p where j."id" = $1 and p.id <> $2 limit 1`,
    [storybookId, caller],
  );
  if (!others.length) return;
  const due = new Date(now.getTime() + pause);
  await enqueue(
    tx,
    'moments',
    { journal: storybookId, actor: caller },
    { due, once: `moments ${storybookId} ${caller}` },
  );
}

interface Receiver {
  person: string;
  actor: string | null;
  journal: string | null;
  /** The newest of the moments. */
  moment: string;
}

/** Tells people that somebody has added to a journal, unless they have not read yet that the same person did. */
export const momentNewsWorkers = (db: Database): Record<string, Worker> => ({
  moments: async (input) => {
    const { journal: id, actor } = input as { journal: string; actor: string };
    const receivers = await db.query<Receiver>(
      `select p.id as person, a."fullName" as actor, j."name" as journal, m."id" as moment
       from "NarevoStorybook" j join "NarevoUser" a on a."id" = $2, lateral ${people} p, lateral (
         select "id" from "NarevoMoment" where "storybookId" = j."id" and "_author" = a."id" and "_deleted" is not true
           and "createdAt" > $3 order by "createdAt" desc limit 1) m
       where j."id" = $1 and j."_deleted" is not true and j."deleteFlag" is not true and a."isDeleted" is not true
         and p.id <> a."id" and ${asked(journal.read('j'), 'p.id')} and not ${blocked('p.id', 'a."id"')}
         and exists (select 1 from "NarevoUser" u where u."id" = p.id and u."isDeleted" is not true)
         and not exists (select 1 from "NarevoNotification" n where n."userId" = p.id and n."callToAction" = 'added_moment'
           and n."narevoNotificationTargetStorybookId" = j."id" and n."narevoNotificationTargetUserId" = a."id"
           and n."isRead" is not true and n."_deleted" is not true)`,
      [id, actor, new Date(Date.now() - day * 1000).toISOString()],
    );
    const [first] = receivers;
    if (!first) return;
    const hear = [];
    for (const { person, moment } of receivers)
      if (await allow(db, `moments ${person} ${actor}`, daily)) hear.push({ id: `${moment}.added.${person}`, person });
    await storeNotices(db, hear, {
      atype: 'storybook',
      event: 'added_moment',
      actor,
      journal: id,
      names: { actor: first.actor, team: null, journal: first.journal },
      parameters: { ...(first.journal && { journalTitle: first.journal }) },
    });
  },
});
