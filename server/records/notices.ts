/*
 * Writes one notice for several people in a single transaction: one insert makes the rows, and the
 * ids that it returns decide who gets a push and what is announced. The English text is put
 * together once from the event and the names, so all receivers read the same words.
 */
import enStrings from '../../src/i18n/tables/en.ts';
import type { Database } from '../db/index.ts';
import { announce } from '../live/announce.ts';
import { pushLater } from '../messages/push.ts';
import { sentenceOf, type NotificationParameters } from '../messages/sentence.ts';

export interface Names {
  actor: string | null;
  /**
   * Takes the journal's place among the emphasized words: Kim, null and Trip give `Kim,Trip`.
   */
  team: string | null;
  journal: string | null;
}

interface Notice {
  atype: string;
  event: string;
  actor: string;
  /**
   * Without it the row points to `storyID`, as a follow does.
   */
  journal?: string | undefined;
  names: Names;
  parameters: NotificationParameters;
}

/** By the ids that they are given, nobody is told twice, should the job begin anew. */
export async function storeNotices(
  db: Database,
  people: { id: string; person: string }[],
  notice: Notice,
): Promise<void> {
  const { atype, event, actor, journal, names, parameters } = notice;
  const now = new Date();
  await db.transaction(async (tx) => {
    // The two arrays run side by side, and an empty list inserts nothing. A row whose id exists is
    // skipped and not returned: with `a` stored before, `a` and `b` leave just `b` in `made`.
    const made = await tx.query<{ id: string }>(
      `insert into "NarevoNotification" ("id", "_author", "userId", "narevoNotificationTargetUserId", "narevoNotificationTargetStorybookId",
         "atype", "callToAction", "emphasizedWord", "description", "notificationParameters", "isRead",
         "created", "modified", "createdAt", "updatedAt", "_lastChangedAt", "_version")
       select p.id, $3, p.person, $3, $4, $11, $5, $6, $7, $8, false, $9, $9, $9, $9, $10, 1
       from unnest($1::text[], $2::text[]) p(id, person) on conflict do nothing returning "id"`,
      [
        people.map(({ id }) => id),
        people.map(({ person }) => person),
        actor,
        journal ?? 'storyID',
        event,
        [names.actor, names.team ?? names.journal].filter(Boolean).join(),
        sentenceOf(enStrings, event, { ...names, ...parameters }),
        JSON.stringify(parameters),
        now.toISOString(),
        now.getTime(),
        atype,
      ],
    );
    for (const { id } of made) await pushLater(tx, id);
    await announce(
      tx,
      made.map(({ id }) => ({ record: 'NarevoNotification', kind: 'create', key: id })),
    );
  });
}
