import { randomUUID } from 'node:crypto';

import { allow, day } from '../capacity/limits.ts';
import type { Database, Querier } from '../db/index.ts';
import { enqueue, type Worker } from '../jobs/index.ts';
import type { NotificationParameters } from '../messages/sentence.ts';
import { blocked } from '../rules/fragments.ts';
import { whoKnows } from '../rules/judge.ts';
import { storeNotices, type Names } from './notices.ts';

export interface TeamNews {
  /** Names this piece of news, so that nobody hears of it twice. */
  key: string;
  event:
    | 'team_member_added'
    | 'team_member_joined'
    | 'team_member_leaving'
    | 'team_journal_created'
    | 'team_deleted'
    | 'child_needs_password'
    | 'children_need_password'
    | 'child_got_password'
    | 'password_given';
  actor: string;
  teamId: string;
  journal?: string;
  /** Names that the news tells beside that of the actor. */
  people?: string[];
  /** Everybody in the team when not given. */
  receivers?: string[];
  /** Only those who run all of the team. */
  to?: 'admins';
}

/** People whom one piece of news names. */
const mostNamed = 10;

/** Journals in a day about which a person's teams hear. */
const journals = { most: 20, seconds: day };

/** Has people told what happened in their team; there may be hundreds of them, for whom nobody waits. */
export async function tellTeam(tx: Querier, news: Omit<TeamNews, 'key'>): Promise<void> {
  if (news.journal && !(await allow(tx, `team journals ${news.actor}`, journals))) return;
  if (!news.receivers || news.receivers.length) await enqueue(tx, 'teamNews', { ...news, key: randomUUID() });
}

/** Tells people what happened in their team. */
export const teamNewsWorkers = (db: Database): Record<string, Worker> => ({
  teamNews: async (input) => {
    const { event, actor, teamId, journal, people: named, receivers, to, key } = input as unknown as TeamNews;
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
           union select "userId" from "NarevoTeamUsers" where "teamId" = $2 and "_deleted" is not true and not $4
           union select "parentId" from "NarevoParentTeams" where "teamId" = $2 and "_deleted" is not true and (not $4 or "roleId" = 'narevo-team-admin')) end`,
      [actor, teamId, receivers ?? null, to === 'admins'],
    );
    const all = people.map(({ id }) => id);
    const hearers = journal ? await whoKnows(db, 'NarevoStorybook', journal, all) : new Set(all);
    const parameters: NotificationParameters = {
      teamId,
      ...(names.team && { teamName: names.team }),
      ...(names.journal && { journalTitle: names.journal }),
      ...(named && { people: named.slice(0, mostNamed).join(', ') + (named.length > mostNamed ? ' …' : '') }),
    };
    await storeNotices(
      db,
      [...hearers].map((person) => ({ id: `${key}.${person}`, person })),
      {
        atype: 'team',
        event,
        actor,
        journal,
        names,
        parameters,
      },
    );
  },
});

interface Question {
  actor: string;
  name: string | null;
  person: string;
  teamId: string;
  teamName: string;
}

/** Asks somebody whether they want to be in a team. Across a block nobody is asked. */
export async function notifyInvited(db: Database, invite: string, question: Question): Promise<void> {
  const { actor, name, person, teamId, teamName } = question;
  const open = await db.query(
    `select 1 where not ${blocked('$1', '$2')} and not exists (select 1 from "NarevoParentTeams" x
       where x."teamId" = $3 and x."parentId" = $2 and x."_deleted" is not true)`,
    [actor, person, teamId],
  );
  if (!open.length) return;
  await storeNotices(db, [{ id: `${invite}.asked`, person }], {
    atype: 'team_invite',
    event: 'team_member_asked',
    actor,
    names: { actor: name, team: teamName, journal: null },
    parameters: { teamId, teamName, invite },
  });
}
