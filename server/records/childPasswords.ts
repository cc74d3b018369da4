import type { Querier } from '../db/index.ts';
import { enqueue } from '../jobs/index.ts';
import { asked, looksAfter, me, teamsIRun } from '../rules/fragments.ts';
import type { Writing } from '../writing.ts';
import { tellTeam } from './teamNews.ts';

/** Children of a team whose password somebody has chosen. Of those from before this was written down, the parent account has. */
export const passwordsKnownTo = async ({ tx }: Writing, teamId: string, person: string): Promise<string[]> =>
  (
    await tx.query<{ id: string }>(
      `select u."id" from "NarevoTeamUsers" x join "NarevoUser" u on u."id" = x."userId" join "Account" a on a."id" = u."id"
       where x."teamId" = $1 and x."_deleted" is not true and u."acccountType" = 'child' and u."needsPassword" is not true
         and coalesce(a."passwordBy" collate "C", u."parentId") = $2`,
      [teamId, person],
    )
  ).map(({ id }) => id);

/**
 * Somebody has a lesser role in a team, people have left it or a sub-group, or it is there no longer: children whose password was
 * chosen by one who no longer looks after them get another. Whoever runs the team that a child is still in hears of it.
 */
export async function endFormerPasswords(writing: Writing, teamId: string, people: readonly string[]): Promise<void> {
  const former = await writing.tx.query<{ id: string; team: string }>(
    `select u."id", coalesce((select x."teamId" from "NarevoTeamUsers" x join "NarevoTeam" t on t."id" = x."teamId"
       where x."userId" = u."id" and x."_deleted" is not true and t."_deleted" is not true order by t."id" <> $1 limit 1), $1) as team
     from "NarevoUser" u join "Account" a on a."id" = u."id"
     where u."id" in (select unnest($2::text[]) union select "userId" from "NarevoTeamUsers" where "teamId" = $1 and "_deleted" is not true)
       and (u."id" = any($2) or a."passwordBy" = any($2)) and u."acccountType" = 'child' and u."needsPassword" is not true and u."isDeleted" is not true
       and not ${asked(looksAfter('u'), '(a."passwordBy" collate "C")')}`,
    [teamId, people],
  );
  for (const [team, children] of Map.groupBy(former, (child) => child.team))
    await endPasswords(
      writing,
      team,
      children.map(({ id }) => id),
    );
}

/**
 * The app gives new passwords to the children of a team. Of those that are in none any more, the parent account is sent a new
 * login where the child has no password, or somebody knows it who no longer looks after them.
 */
export async function renewFormerPasswords(tx: Querier, ids: readonly string[]): Promise<void> {
  const former = await tx.query<{ id: string }>(
    `update "AccountWay" w set "password" = null, "updatedAt" = now() from "NarevoUser" u join "Account" a on a."id" = u."id"
     where u."id" = any($1) and w."userId" = u."id" and w."providerId" = 'credential' and u."acccountType" = 'child'
       and (w."password" is null or not ${asked(looksAfter('u'), '(a."passwordBy" collate "C")')})
       and not exists (select 1 from "NarevoTeamUsers" x join "NarevoTeam" t on t."id" = x."teamId"
         where x."userId" = u."id" and x."_deleted" is not true and t."_deleted" is not true) returning u."id"`,
    [ids],
  );
  for (const { id } of former) await enqueue(tx, 'childLogin', { child: id }, { once: `childLogin ${id}` });
}

/** Nobody signs in as these children any more until whoever looks after them has given them a new password, and hears of it now. */
export async function endPasswords({ tx, now, changes }: Writing, teamId: string, ids: string[]): Promise<void> {
  if (!ids.length) return;
  await tx.query(
    `update "AccountWay" set "password" = null, "updatedAt" = now() where "userId" = any($1) and "providerId" = 'credential'`,
    [ids],
  );
  await tx.query('update "Account" set "passwordState" = null where "id" = any($1)', [ids]);
  const children = await tx.query<{ id: string; name: string | null; keepers: string[] }>(
    `update "NarevoUser" r set "needsPassword" = true, "_version" = r."_version" + 1, "_lastChangedAt" = $3 from "NarevoTeam" t where t."id" = $1 and r."id" = any($2)
     returning r."id", r."fullName" as name, array_remove(array[r."parentId", case when exists (select 1 from "NarevoTeamUsers" x
       where x."teamId" = t."id" and x."userId" = r."id" and x."_deleted" is not true) then t."createdByUserId" end], null) as keepers`,
    [teamId, ids, now.getTime()],
  );
  for (const { id } of children) changes.push({ record: 'NarevoUser', kind: 'update', key: id });
  for (const keeper of new Set(children.flatMap(({ keepers }) => keepers))) {
    const [first, ...others] = children.filter(({ keepers }) => keepers.includes(keeper));
    const event = others.length ? 'children_need_password' : 'child_needs_password';
    const people = others.map(({ name }) => name ?? '');
    await tellTeam(tx, { event, actor: first!.id, teamId, receivers: [keeper], people });
  }
}

/**
 * Somebody has given a child a new password, and can sign in by it as the child. The child hears of it, and so does its parent
 * account, unless that is who did.
 */
export async function tellOfPassword({ tx, caller, changes }: Writing, child: string): Promise<void> {
  const [found] = await tx.query<{ parent: string; by: string | null; needed: boolean | null; team: string | null }>(
    `select u."parentId" as parent, c."fullName" as by, u."needsPassword" as needed, (
       select x."teamId" from "NarevoTeamUsers" x where x."userId" = u."id" and x."_deleted" is not true
         order by x."teamId" in ${teamsIRun('admin', 'groupAdmin')} desc limit 1) as team
     from "NarevoUser" u join "NarevoUser" c on c."id" = ${me} where u."id" = $2`,
    [caller, child],
  );
  if (found?.needed) {
    await tx.query('update "NarevoUser" set "needsPassword" = null, "_version" = "_version" + 1 where "id" = $1', [
      child,
    ]);
    changes.push({ record: 'NarevoUser', kind: 'update', key: child });
  }
  if (!found?.team) return;
  const { team: teamId, parent, by } = found;
  await tellTeam(tx, { event: 'password_given', actor: caller, teamId, receivers: [child] });
  if (parent === caller) return;
  await tellTeam(tx, { event: 'child_got_password', actor: child, teamId, receivers: [parent], people: [by ?? ''] });
}
