/*
 * Holds the client's team rules against the tables of rights from the server's testing code, so
 * that the app offers what the server allows. People are turned into role ids and then roles, and
 * the answers are compared with the table rows found by name. What may be done about other
 * managers is checked against literal expectations instead.
 */
import { expect, test } from 'vitest';

import { teamJournalRights, teamManagement, teamPeople, type TeamPerson } from '../../server/testing/teamRights.ts';
import { TEAM_PERMISSIONS } from './tables.ts';
import { mayChangeManager, membersSee, roleOf, teamPermission } from './teamRoles.ts';

/**
 * Plain members have no id here, and `roleOf` turns the missing one into `member`.
 */
const ids: Partial<Record<TeamPerson, string>> = {
  owner: TEAM_PERMISSIONS.teamOwner,
  admin: TEAM_PERMISSIONS.narevoTeamAdmin,
  manager: TEAM_PERMISSIONS.narevoTeamManager,
  groupAdmin: TEAM_PERMISSIONS.narevoGroupAdmin,
  viewer: TEAM_PERMISSIONS.narevoTeamViewer,
};
/**
 * A stranger has no id either and would pass for a member, so they are left out.
 */
const people = teamPeople.filter((who) => who !== 'stranger');
const role = (who: TeamPerson) => roleOf(ids[who]);

test.each<[string, ...Parameters<typeof membersSee>]>([
  ['an open team', { teamMemberVisibility: 'visible_all' }],
  ['a closed team', { teamMemberVisibility: null }],
  ['their open sub-group', { enabledSubGroups: true }, { groupVisibility: 'visible_all' }],
  ['their closed sub-group', { enabledSubGroups: true }, { groupVisibility: 'visible_none' }],
  ['no sub-group', { enabledSubGroups: true, teamMemberVisibility: 'visible_all' }],
])('members see each other’s journals in %s if the server lets them', (place, ...divided) => {
  // The names of the cases must match the table exactly; an unknown one makes the destructuring
  // throw.
  const [, rights] = teamJournalRights.find(([name]) => name === place)!;
  expect(membersSee(...divided)).toBe(rights.member.includes('R'));
});

test.each([
  ['change its background', (who: TeamPerson) => teamPermission(role(who)).teamManageUI],
  ['make a sub-group', (who: TeamPerson) => teamPermission(role(who)).subgroupManage],
  ['add a child of theirs', (who: TeamPerson) => teamPermission(role(who)).teamManageMembers],
])('who may "%s" is offered it', (what, offered) => {
  const [, rights] = teamManagement.find(([name]) => name === what)!;
  // Both lists are filtered from `people`, so they share its order and differ only where a right
  // does.
  expect(people.filter(offered)).toEqual(people.filter((who) => rights[who]));
});

const adults = { acccountType: 'adults', enabledSubGroups: true };
test.each([
  ['admin', 'viewer', { edit: true, remove: true }],
  ['admin', 'admin', { edit: true, remove: true }],
  // Managers only choose sub-groups, and people with a role have none to be chosen.
  ['manager', 'member', { edit: true, remove: false }],
  ['manager', 'viewer', { edit: false, remove: false }],
  ['groupAdmin', 'manager', { edit: false, remove: true }],
  ['groupAdmin', 'admin', { edit: false, remove: false }],
  ['viewer', 'member', { edit: false, remove: false }],
] as const)('%s may do this about %s in a team for adults: %o', (who, whom, expected) => {
  // A group admin may remove a manager because the role holds `teamDeleteData` and the target is
  // no admin; editing would take an owner, an admin or a manager.
  expect(mayChangeManager(role(who), adults, ids[whom] ?? null, false)).toEqual(expected);
  // About themselves, everybody gets the same answer: leaving is allowed, changing their own role
  // is not, even for admins.
  expect(mayChangeManager(role(who), adults, ids[who] ?? null, true)).toEqual({ edit: false, remove: true });
});
