import enStrings from '../../src/i18n/tables/en.ts';
import type { Database } from '../db/index.ts';
import type { Worker } from '../jobs/index.ts';
import { announce } from '../live/announce.ts';
import { pushLater } from '../push.ts';
import { blocked } from '../rules/fragments.ts';
import { whoKnows } from '../rules/judge.ts';
import { sentenceOf, type NotificationParameters } from './notifications.ts';
import type { TeamNews } from './teams.ts';

interface Names {
  actor: string | null;
  team: string | null;
  journal: string | null;
}

/** Tells people what happened in their team. */
export const teamNewsWorkers = (db: Database): Record<string, Worker> => ({
  teamNews: async (input) => {
    const { event, actor, teamId, journal, receivers, key } = input as unknown as TeamNews;
    const [names] = await db.query<Names>(
      `select a."fullName" as actor, coalesce(nullif(t."teamName", ''), o."fullName") as team, j."name" as journal
       from "NarevoUser" a join "NarevoTeam" t on t."id" = $2 join "NarevoUser" o on o."id" = t."createdByUserId"
         left join "NarevoStorybook" j on j."id" = $3
       where a."id" = $1`,
      [actor, teamId, journal ?? null],
    );
    if (!names) return;
    const people = await db.query<{ id: string }>(
      `select u."id" from "NarevoUser" u where u."id" <> $1 and u."isDeleted" is not true and not ${blocked('u."id"', '$1')}
         and case when $3::text[] is not null then u."id" = any($3) else u."id" in (
           select "createdByUserId" from "NarevoTeam" where "id" = $2
           union select "userId" from "NarevoTeamUsers" where "teamId" = $2 and "_deleted" is not true
           union select "parentId" from "NarevoParentTeams" where "teamId" = $2 and "_deleted" is not true) end`,
      [actor, teamId, receivers ?? null],
    );
    const all = people.map(({ id }) => id);
    const told = journal ? await whoKnows(db, 'NarevoStorybook', journal, all) : new Set(all);
    const parameters: NotificationParameters = {
      teamId,
      ...(names.team && { teamName: names.team }),
      ...(names.journal && { journalTitle: names.journal }),
    };
    const now = new Date();
    await db.transaction(async (tx) => {
      // By these ids nobody hears of it twice, should the job begin anew.
      const made = await tx.query<{ id: string }>(
        `insert into "NarevoNotification" ("id", "_author", "userId", "narevoNotificationTargetUserId", "narevoNotificationTargetStorybookId",
           "atype", "callToAction", "emphasizedWord", "description", "notificationParameters", "isRead",
           "created", "modified", "createdAt", "updatedAt", "_lastChangedAt", "_version")
         select $1 || '.' || person, $3, person, $3, $4, 'team', $5, $6, $7, $8, false, $9, $9, $9, $9, $10, 1
         from unnest($2::text[]) person on conflict do nothing returning "id"`,
        [
          key,
          [...told],
          actor,
          journal ?? 'storyID',
          event,
          [names.actor, names.team].filter(Boolean).join(),
          sentenceOf(enStrings, event, { ...names, ...parameters }),
          JSON.stringify(parameters),
          now.toISOString(),
          now.getTime(),
        ],
      );
      for (const { id } of made) await pushLater(tx, id);
      await announce(
        tx,
        made.map(({ id }) => ({ record: 'NarevoNotification', kind: 'create', key: id })),
      );
    });
  },
});
