import { staysInTeam } from '../rules/fragments.ts';
import type { Writing } from '../writing.ts';
import { endSharesWithChildren, endTeamShares } from './access.ts';
import { endFormerPasswords, endPasswords, passwordsKnownTo } from './childPasswords.ts';
import { endInvitations } from './teamInvites.ts';

const changed = `"_version" = r."_version" + 1, "_lastChangedAt" = $3`;

/**
 * Somebody leaves a team, or is removed from it. What they wrote for it stays open to it; what they had there, and what they
 * gave to others, ends.
 */
export async function leaveTeam(writing: Writing, teamId: string, person: string): Promise<void> {
  const { tx, now, changes } = writing;
  const passed = await leaveChildren(writing, teamId, person);
  const given = [teamId, person, now.getTime()];
  // A copy that holds what others wrote stays in the team, and so does not go with whoever made it.
  const copies = await tx.query<{ id: string }>(
    `update "NarevoStorybook" r set "userId" = t."createdByUserId", ${changed} from "NarevoTeam" t
     where t."id" = $1 and r."staysInTeamId" = $1 and r."userId" = $2 and ${staysInTeam('r')} returning r."id"`,
    given,
  );
  for (const { id } of copies) changes.push({ record: 'NarevoStorybook', kind: 'update', key: id });
  await endTeamShares(writing, teamId, person, passed);
  await endSharesWithChildren(writing, teamId, person);
  await endInvitations(writing, teamId, person);
  await tx.query(
    `update "NarevoUserGroups" r set "_deleted" = true, ${changed} where "userId" = $2 and "_deleted" is not true
       and "groupId" in (select "id" from "NarevoGroups" where "narevoTeamId" = $1)`,
    given,
  );
  await endFormerPasswords(writing, teamId, [person]);
}

/**
 * Children whose accounts somebody has made for a team stay in it, and with its owner, when that person leaves; those who are
 * in a team of the person's own, too, leave with them. So do all while the owner's account is deleted: nobody would look after
 * them. Gives those who stay with the owner.
 */
export async function leaveChildren(writing: Writing, teamId: string, person: string): Promise<string[]> {
  const { tx, now, changes } = writing;
  const given = [teamId, person, now.getTime()];
  const along = await tx.query<{ id: string; child: string }>(
    `update "NarevoTeamUsers" r set "_deleted" = true, ${changed} from "NarevoUser" u
     where r."teamId" = $1 and r."_deleted" is not true and u."id" = r."userId" and u."parentId" = $2
       and (exists (select 1 from "NarevoTeamUsers" x join "NarevoTeam" own on own."id" = x."teamId"
           where x."userId" = u."id" and x."_deleted" is not true and own."id" <> $1 and own."createdByUserId" = $2 and own."_deleted" is not true)
         or exists (select 1 from "NarevoTeam" t join "NarevoUser" o on o."id" = t."createdByUserId" where t."id" = $1 and o."isDeleted"))
     returning r."id", u."id" as child`,
    given,
  );
  for (const { id, child } of along) {
    changes.push({ record: 'NarevoTeamUsers', kind: 'delete', key: id });
    await leaveTeam(writing, teamId, child);
  }
  const known = await passwordsKnownTo(writing, teamId, person);
  const passed = await tx.query<{ id: string }>(
    `update "NarevoUser" r set "parentId" = t."createdByUserId", "passedOn" = true, ${changed}
     from "NarevoTeamUsers" x join "NarevoTeam" t on t."id" = x."teamId"
     where t."id" = $1 and t."createdByUserId" <> $2 and x."userId" = r."id" and x."_deleted" is not true and r."parentId" = $2
     returning r."id"`,
    given,
  );
  for (const { id } of passed) changes.push({ record: 'NarevoUser', kind: 'update', key: id });
  await endPasswords(writing, teamId, known);
  return passed.map(({ id }) => id);
}
