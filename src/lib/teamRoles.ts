import { TEAM_PERMISSIONS } from './tables.ts';

/**
 * What somebody is in a team, may do there and may read. The server judges every read and write by rules of its own, which
 * are tested against the same table.
 */

export type TeamRole = 'owner' | 'admin' | 'manager' | 'groupAdmin' | 'viewer' | 'member';

const roles: Partial<Record<string, TeamRole>> = {
  [TEAM_PERMISSIONS.teamOwner]: 'owner',
  [TEAM_PERMISSIONS.narevoTeamAdmin]: 'admin',
  [TEAM_PERMISSIONS.narevoTeamManager]: 'manager',
  [TEAM_PERMISSIONS.narevoGroupAdmin]: 'groupAdmin',
  [TEAM_PERMISSIONS.narevoTeamViewer]: 'viewer',
};

/** The role by its id. Children and plain members have none. */
export const roleOf = (roleId: string | null | undefined): TeamRole => roles[roleId ?? ''] ?? 'member';

/** One of the sentences by which a role's record says what it may do: the key of its text, and in which teams it holds. */
export interface RoleSentence<Key> {
  lang_key: Key;
  /** Without it, in all. */
  team?: 'children' | 'adults';
}

interface Permissions {
  /** Makes, changes and deletes sub-groups. */
  subgroupManage: boolean;
  /** Chooses the background. */
  teamManageUI: boolean;
  /** Makes accounts for children. */
  teamManageMembers: boolean;
  teamManageManagers: boolean;
  /** Removes managers. */
  teamDeleteData: boolean;
}

const permissions = (...held: (keyof Permissions)[]): Permissions => ({
  subgroupManage: held.includes('subgroupManage'),
  teamManageUI: held.includes('teamManageUI'),
  teamManageMembers: held.includes('teamManageMembers'),
  teamManageManagers: held.includes('teamManageManagers'),
  teamDeleteData: held.includes('teamDeleteData'),
});

const all = ['subgroupManage', 'teamManageUI', 'teamManageMembers', 'teamManageManagers'] as const;
const table: Record<TeamRole, Permissions> = {
  owner: permissions(...all, 'teamDeleteData'),
  admin: permissions(...all, 'teamDeleteData'),
  manager: permissions(...all),
  groupAdmin: permissions('teamManageMembers', 'teamDeleteData'),
  viewer: permissions(),
  member: permissions(),
};

export const teamPermission = (role: TeamRole): Permissions => table[role];

/** Whether they see every journal and sub-group of a team. */
export const seesAll = (role: TeamRole): boolean => ['owner', 'admin', 'viewer'].includes(role);

interface Divided {
  enabledSubGroups?: boolean | null;
  teamMemberVisibility?: string | null;
}
interface Group {
  groupVisibility?: string | null;
}

/** Whether members see the journals of each other there: in a sub-group of a divided team, or in all of one that isn't. */
export const membersSee = (team: Divided, group?: Group): boolean =>
  (team.enabledSubGroups ? group?.groupVisibility : team.teamMemberVisibility) === 'visible_all';

interface Joined {
  narevoUserGroups?: { items: readonly { _deleted?: boolean | null }[] } | null;
}

/** The sub-groups that they see: all, or those that they belong to. Each comes with their own membership of it. */
export const groupsFor = <One extends Joined>(role: TeamRole, groups: readonly One[]): One[] =>
  groups.filter(({ narevoUserGroups }) => seesAll(role) || narevoUserGroups?.items.some(({ _deleted }) => !_deleted));

/** What somebody may do about a grown-up in the team, who has a role by its id. Everybody may leave. */
export function mayChangeManager(
  role: TeamRole,
  team: Divided & { acccountType?: string | null },
  roleId: string | null,
  own: boolean,
): { edit: boolean; remove: boolean } {
  const all = role === 'owner' || role === 'admin';
  // Managers give no roles: what they change is to which sub-groups plain members belong.
  const places = role === 'manager' && isTeamForAdults(team) && team.enabledSubGroups === true;
  return {
    edit: !own && (all || (places && roleOf(roleId) === 'member')),
    remove: own || all || (table[role].teamDeleteData && roleOf(roleId) !== 'admin'),
  };
}

/** A team without a kind is for children. */
export const isTeamForAdults = ({ acccountType }: { acccountType?: string | null }): boolean =>
  acccountType === 'adults';
