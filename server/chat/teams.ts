import { peopleOf } from '../rules/fragments.ts';
import type { Writing } from '../writing.ts';
import { letIn } from './hooks.ts';

/** Has whoever is new in a team find its conversations. Who takes part in which of them is asked whenever one is read. */
export const joinTeamChats = (writing: Writing, teamId: unknown): Promise<void> =>
  letIn(
    writing,
    `select c."id" as channel, u."id" as person from "NarevoChannel" c, ${peopleOf('$4')} p join "NarevoUser" u on u."id" = p.id
     where c."teamId" = $4 and c."_deleted" is not true and u."acccountType" is distinct from 'child'`,
    [teamId],
  );

/** The conversation of a team or of one of its sub-groups, which is called like it. */
export async function openTeamChat(writing: Writing, groupId: unknown, teamId: unknown): Promise<void> {
  const { tx, caller, now, changes } = writing;
  const made = await tx.query<{ id: string }>(
    `with c as (insert into "NarevoChannel" ("id", "_author", "createdByUserId", "name", "profilePic", "about", "teamId", "groupId",
         "created", "createdAt", "updatedAt", "lastMessageTimestamp", "_lastChangedAt")
       select gen_random_uuid()::text, $3::text, $3, coalesce(g."groupName", nullif(t."teamName", ''), u."fullName"), t."teamImage", $1::text, t."id", g."id",
         $4::text, $4, $4, $4, $5::float8
       from "NarevoTeam" t join "NarevoUser" u on u."id" = t."createdByUserId" left join "NarevoGroups" g on g."id" = $1 where t."id" = $2
       on conflict do nothing returning "id", "about")
     update "NarevoGroupChat" x set "chimeGroupId" = c."id" from c where x."groupId" = c."about" returning c."id"`,
    [groupId, teamId, caller, now.toISOString(), now.getTime()],
  );
  for (const { id } of made) changes.push({ record: 'NarevoChannel', kind: 'create', key: id });
  await joinTeamChats(writing, teamId);
}

/** Ends the conversations of a team, or of a sub-group. */
export async function endTeamChats({ tx, now }: Pick<Writing, 'tx' | 'now'>, of: unknown): Promise<void> {
  for (const record of ['NarevoChannel', 'NarevoGroupChat'])
    await tx.query(
      `update "${record}" set "_deleted" = true, "_version" = "_version" + 1, "_lastChangedAt" = $2
       where $1 in ("teamId", "groupId") and "_deleted" is not true`,
      [of, now.getTime()],
    );
}
