/**
 * Conditions of the rules as SQL. `$1` is always the caller's user id; `row` is the alias of the row judged.
 * The lists of the caller's journals, teams and groups do not depend on the row, so the database works each
 * out once per statement, however many rows it judges.
 */

export type Condition = (row: string) => string;

export const me = '$1::text';

const live = (row: string) => `${row}."_deleted" is not true and ${row}."deleteTime" is null`;

export const myChildren = `(select "id" from "NarevoUser" where "parentId" = ${me})`;

/** Journals that the newest share to the caller opens with one of the permissions. */
const sharedWithMe = (...permissions: string[]) =>
  `(select s."storybookId" from (select distinct on ("storybookId") "storybookId", "permission"
    from "NarevoStorybookSharesAndInvites" x where x."shareToUserID" = ${me} and ${live('x')}
    order by "storybookId", "modified" desc, "_version" desc) s where s."permission" in (${permissions.map((p) => `'${p}'`).join(', ')}))`;

const roles = { admin: 'narevo-team-admin', manager: 'narevo-team-manager', groupAdmin: 'narevo-group-admin' } as const;

/** Teams that the caller owns, or holds one of the roles in (any role when none is named). */
export const teamsIRun = (...held: (keyof typeof roles)[]) => {
  const role = held.length ? `in (${held.map((name) => `'${roles[name]}'`).join(', ')})` : 'is not null';
  return `(select "id" from "NarevoTeam" where "createdByUserId" = ${me}
    union all select x."teamId" from "NarevoParentTeams" x where x."parentId" = ${me} and x."roleId" ${role} and ${live('x')}
    union all select x."teamId" from "NarevoTeamUsers" x where x."userId" = ${me} and x."roleId" ${role} and ${live('x')})`;
};

export const myTeams = `(select "id" from "NarevoTeam" where "createdByUserId" = ${me}
    union all select x."teamId" from "NarevoParentTeams" x where x."parentId" = ${me} and ${live('x')}
    union all select x."teamId" from "NarevoTeamUsers" x where x."userId" = ${me} and ${live('x')})`;

const myGroups = `(select x."groupId" from "NarevoUserGroups" x where x."userId" = ${me} and ${live('x')})`;

/** Journals of the caller's teams: of the whole team, or of a sub-group that the caller is in or looks after. */
const teamJournals = (also = 'true') =>
  `(select t."storybookId" from "NarevoTeamStorybooks" t where ${live('t')} and (t."teamId" in ${teamsIRun()}
    or (${also} and t."teamId" in ${myTeams} and (t."groupId" is null or t."groupId" = t."teamId" or t."groupId" in ${myGroups}))))`;

const own: Condition = (row) => `(${row}."userId" = ${me} or ${row}."userId" in ${myChildren})`;

/** "Only me" means just that: shares made before it was chosen sleep until it is lifted. */
const shareable = (row: string) => `not (${row}."astate" = 'private' and ${row}."privateStateType" is not distinct from 'private_onlyme')`;

export const journal: Record<'read' | 'edit' | 'contribute' | 'passOn' | 'own', Condition> = {
  read: (row) =>
    `(${own(row)} or (${row}."deleteFlag" is not true and ${row}."_deleted" is not true and (
      ${row}."astate" in ('public', 'public-template')
      or (${shareable(row)} and ${row}."id" in ${sharedWithMe('read_storybook', 'write_book', 'share_story', 'edit_storybook')})
      or (${row}."astate" = 'team' and ${row}."id" in ${teamJournals()}))))`,
  edit: (row) =>
    `(${own(row)} or (${row}."deleteFlag" is not true and (
      (${shareable(row)} and ${row}."id" in ${sharedWithMe('edit_storybook')})
      or (${row}."astate" = 'team' and ${row}."id" in (select t."storybookId" from "NarevoTeamStorybooks" t
        where ${live('t')} and t."teamId" in ${teamsIRun('admin', 'manager', 'groupAdmin')})))))`,
  contribute: (row) =>
    `(${journal.edit(row)} or (${row}."deleteFlag" is not true and (
      (${shareable(row)} and ${row}."id" in ${sharedWithMe('write_book')})
      or (${row}."astate" = 'team' and ${row}."id" in ${teamJournals(`t."storybookContributors" = 'allow_all_members'`)}))))`,
  /** May hand on an address that lets others read. */
  passOn: (row) =>
    `(${journal.edit(row)} or ${row}."astate" in ('public', 'public-template')
      or (${shareable(row)} and ${row}."id" in ${sharedWithMe('share_story')}))`,
  own,
};

/** Whether a person's record is the caller's own, or that of a child account of theirs. */
export const personal: Condition = (row) => `(${row}."id" = ${me} or ${row}."parentId" = ${me})`;
