import { randomUUID } from 'node:crypto';

import { afterAll, beforeAll, describe, expect, it } from 'vitest';

import type { RecordName } from '../../schema/index.ts';
import { testServer, type Person, type TestServer } from '../testing/index.ts';
import { refusalOf, storeRow, type Row } from '../testing/rows.ts';
import { teamPeople, withChildrenElsewhere, withJournalsOfOthers, type TeamPerson } from '../testing/teamRights.ts';

let server: TestServer;
const people = {} as Record<TeamPerson | 'mother' | 'writer' | 'elsewhere' | 'far', Person>;
const store = (record: RecordName, row: Row) => storeRow(server.db, record, row);
const link = 'https://example.org/l/of-its-owner';

beforeAll(async () => {
  server = await testServer();
  const all = [...teamPeople, 'mother', 'writer', 'elsewhere', 'far'] as const;
  await Promise.all(all.map(async (who) => (people[who] = await server.person(who))));
  const id = (who: keyof typeof people) => people[who].id;
  for (const who of ['child', 'writer', 'elsewhere', 'far'] as const)
    await server.db.query(`update "NarevoUser" set "acccountType" = 'child', "parentId" = $2 where "id" = $1`, [
      id(who),
      id('mother'),
    ]);
  for (const [team, createdByUserId] of [
    ['team', id('owner')],
    ['hers', id('mother')],
  ]) {
    await store('NarevoTeam', { id: team, createdByUserId, enabledSubGroups: true });
    await store('NarevoGroups', { id: `group-${team}`, narevoTeamId: team, groupVisibility: 'visible_all' });
  }
  await store('NarevoGroups', { id: 'other', narevoTeamId: 'team', groupVisibility: 'visible_all' });
  for (const [who, roleId] of [
    ['admin', 'narevo-team-admin'],
    ['manager', 'narevo-team-manager'],
    ['groupAdmin', 'narevo-group-admin'],
    ['viewer', 'narevo-team-viewer'],
    ['member', null],
  ] as const)
    await store('NarevoParentTeams', { teamId: 'team', parentId: id(who), roleId });
  for (const who of ['child', 'writer', 'elsewhere'] as const)
    await store('NarevoTeamUsers', { teamId: 'team', userId: id(who) });
  await store('NarevoTeamUsers', { teamId: 'hers', userId: id('far') });
  // They all see the journal, and whoever runs something edits it.
  for (const who of [...teamPeople, 'writer'] as const)
    if (who !== 'stranger') await store('NarevoUserGroups', { groupId: 'group-team', userId: id(who) });
  // Each has a team of their own, and could take things there.
  for (const who of teamPeople)
    if (who !== 'owner' && who !== 'child')
      await store('NarevoTeam', { id: `of-${id(who)}`, createdByUserId: id(who), enabledSubGroups: true });
  await store('NarevoStorybook', { id: 'journal', userId: id('writer'), name: 'Mine', astate: 'team' });
  await store('NarevoTeamStorybooks', { id: 'lies', teamId: 'team', storybookId: 'journal', groupId: 'group-team' });
  await store('NarevoStorybookLink', { storybookId: 'journal', _author: id('mother'), link, permission: 'write_book' });
});
afterAll(() => server.stop());

type Try = (by: Person) => Promise<boolean>;

/** Tries a write of which nothing stays. */
const writes =
  (name: string, input: (by: Person) => Row, undo?: string): Try =>
  async (by) => {
    const refused = await refusalOf(by, name, input(by));
    if (!refused && undo) await server.db.query(undo);
    return !refused;
  };
const changes = (fields: Row) =>
  writes(
    'updateNarevoStorybook',
    () => ({ id: 'journal', ...fields }),
    `update "NarevoStorybook" set "astate" = 'team', "privateStateType" = null, "deleteFlag" = null where "id" = 'journal'`,
  );
const shares = (whom: () => Person) =>
  writes(
    'createNarevoStorybookSharesAndInvites',
    ({ id }) => ({ storybookId: 'journal', shareFromUserID: id, shareToUserID: whom().id, permission: 'write_book' }),
    'delete from "NarevoStorybookSharesAndInvites"',
  );
const links = (permission: string) =>
  writes('createNarevoStorybookLink', () => ({
    storybookId: 'journal',
    link: `https://example.org/l/${randomUUID()}`,
    permission,
    linkType: 'storybook',
  }));

const withJournals: Record<string, Try> = {
  'show it to everybody': changes({ astate: 'public' }),
  'show it to friends': changes({ astate: 'private', privateStateType: 'private_friends' }),
  'close it': changes({ astate: 'private', privateStateType: 'private_onlyme' }),
  'put it into the bin': changes({ deleteFlag: true }),
  'share it with a stranger': shares(() => people.mother),
  'share it with a member': shares(() => people.member),
  'make a link that lets in': links('write_book'),
  'make a link for reading': links('read_storybook'),
  'read the links of its owner': async (by) =>
    JSON.stringify(
      await by.graphql(`{ journal: getNarevoStorybook(id: "journal") { narevoStorybookLinks { items { link } } } }`),
    ).includes(link),
  'put it into another group': writes(
    'updateNarevoTeamStorybooks',
    () => ({ id: 'lies', groupId: 'other' }),
    `update "NarevoTeamStorybooks" set "groupId" = 'group-team' where "id" = 'lies'`,
  ),
  'put it into their own team': writes('createNarevoTeamStorybooks', ({ id }) => ({
    storybookId: 'journal',
    teamId: `of-${id}`,
  })),
  'take it out of the team': writes(
    'deleteNarevoTeamStorybooks',
    () => ({ id: 'lies' }),
    'update "NarevoTeamStorybooks" set "_deleted" = null',
  ),
};

const toChild: Record<string, (child: Person, group: string) => Try> = {
  'see its login': (child) => async (by) => {
    const { found } = await by.graphql<{ found: Row }>(`{ found: getNarevoUser(id: "${child.id}") { email } }`);
    return found['email'] === child.email;
  },
  'rename it': (child) =>
    writes('updateNarevoUser', () => ({ id: child.id, fullName: randomUUID(), acccountType: 'child' })),
  'set its password': (child) => async (by) => {
    const response = await by.fetch('/v1/accounts', {
      method: 'POST',
      headers: { 'content-type': 'application/json', 'x-client': 'app' },
      body: JSON.stringify({ action: 'reset_password', username: child.email, password: 'a new one for Kim' }),
    });
    return response.ok;
  },
  'place it in their sub-group': (child, groupId) =>
    writes(
      'createNarevoUserGroups',
      () => ({ groupId, userId: child.id }),
      `delete from "NarevoUserGroups" where "userId" = '${child.id}'`,
    ),
  'remove it from the team': (child) => async (by) => {
    const [member] = await server.db.query<{ id: string }>('select "id" from "NarevoTeamUsers" where "userId" = $1', [
      child.id,
    ]);
    return writes('deleteNarevoTeamUsers', () => member!, 'update "NarevoTeamUsers" set "_deleted" = null')(by);
  },
  'put it into their own team': (child) =>
    writes('createNarevoTeamUsers', ({ id }) => ({ teamId: `of-${id}`, userId: child.id })),
};
const withChildren: Record<string, Try> = {
  ...Object.fromEntries(
    Object.entries(toChild).map(([what, of]) => [what, (by: Person) => of(people.elsewhere, 'group-team')(by)]),
  ),
  'do that in another team': async (by) => {
    for (const of of Object.values(toChild)) if (await of(people.far, 'group-hers')(by)) return true;
    return false;
  },
};

describe.each([
  ['a journal of somebody else', withJournalsOfOthers, withJournals],
  ['a child of somebody else', withChildrenElsewhere, withChildren],
] as const)('with %s', (_, table, tries) => {
  it.each(table)('they %s only as the table says', async (what, rights) => {
    const may: string[] = [];
    for (const who of teamPeople) if (await tries[what]!(people[who])) may.push(who);
    expect(may).toEqual(teamPeople.filter((who) => rights[who]));
  });
});
