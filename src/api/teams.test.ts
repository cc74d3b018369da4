/*
 * Checks which teams shownTeams leaves for a parent, another grown-up and a child, each given one
 * team of their own and the same list of others. The function is called directly, so neither hooks
 * nor answers from a server are needed.
 */
import { expect, test } from 'vitest';

import { shownTeams, type MyTeam } from './teams.ts';

const team = (id: string, owner = 'parent', more: Partial<MyTeam> = {}): MyTeam => ({
  id,
  createdByUserId: 'owner',
  teamName: id,
  teamImage: null,
  teamMemberVisibility: null,
  enabledSubGroups: null,
  enabledTeamManagers: null,
  selectedTeamBackground: null,
  acccountType: 'children',
  createdByNarevoUser: { id: 'owner', fullName: null, profilePic: null, acccountType: owner, username: null },
  may: null,
  _version: 1,
  _deleted: null,
  ...more,
});

test.each([
  ['a parent sees their own first', 'parent', ['own', 'a', 'c', 'left']],
  ['their own is hidden while teams are switched off, like those of others', 'normal', ['a', 'c', 'left']],
  ['a child keeps its teams whatever their owners switch', 'child', ['a', 'b', 'c', 'left']],
])('%s; nobody loses a team because its owner has left', (_, acccountType, seen) => {
  // Only b depends on who looks: its owner is 'normal', which hides it from grown-ups but not from
  // a child. The deleted team and the null drop out for everybody.
  const others = [
    team('a'),
    team('b', 'normal'),
    team('c'),
    team('gone', 'parent', { _deleted: true }),
    team('left', 'parent', { createdByNarevoUser: null }),
    null,
  ];
  expect(shownTeams({ acccountType }, [team('own')], others).map(({ id }) => id)).toEqual(seen);
});
