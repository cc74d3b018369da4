import { randomUUID } from 'node:crypto';

import { afterAll, beforeAll, expect, it } from 'vitest';

import { testServer, type Person, type TestServer } from '../testing/index.ts';

let server: TestServer;
let owner: Person;
let team: string;

beforeAll(async () => {
  server = await testServer();
  owner = await server.person('Olga');
  team = await create(owner, 'NarevoTeam', { createdByUserId: owner.id, acccountType: 'adults', teamName: 'River' });
});
afterAll(() => server.stop());

const write = (by: Person, name: string, input: object) =>
  by.graphql<{ made: { id: string } }>(
    `mutation ($input: ${name[0]!.toUpperCase()}${name.slice(1)}Input!) { made: ${name}(input: $input) { id } }`,
    { input },
  );
async function create(by: Person, record: string, input: object): Promise<string> {
  return (await write(by, `create${record}`, input)).made.id;
}
const refusal = (by: Person, name: string, input: object) =>
  write(by, name, input).then(
    () => '',
    (error: Error) => error.message.split(':')[0],
  );

const answer = (by: Person, id: string, status: string) => refusal(by, 'updateNarevoTeamInvites', { id, status });
const isIn = async (person: Person) =>
  (
    await server.db.query<{ roleId: string | null }>(
      'select "roleId" from "NarevoParentTeams" where "teamId" = $1 and "parentId" = $2 and "_deleted" is not true',
      [team, person.id],
    )
  )[0]?.roleId;

const until = async <Value>(look: () => Promise<Value | undefined>): Promise<Value> => {
  for (let tries = 0; tries < 300; tries++) {
    const found = await look();
    if (found !== undefined) return found;
    await new Promise((resolve) => setTimeout(resolve, 20));
  }
  throw new Error('it has not happened');
};
const newsOf = (person: Person, atype: string) =>
  until(
    async () =>
      (
        await server.db.query<{ notificationParameters: string }>(
          'select "notificationParameters" from "NarevoNotification" where "userId" = $1 and "atype" = $2',
          [person.id, atype],
        )
      )[0],
  );

it('asks people whom somebody names, who are in the team with their role and sub-groups once they have accepted', async () => {
  const [anna, eve] = [await server.person('Anna'), await server.person('Eve')];
  const groupId = await create(owner, 'NarevoGroups', { narevoTeamId: team, groupName: 'Garden' });
  const id = await create(owner, 'NarevoTeamInvites', {
    teamId: team,
    userId: anna.id,
    roleId: 'narevo-team-manager',
    groups: [groupId, 'of another team'],
  });
  const asked = await newsOf(anna, 'team_invite');
  expect(JSON.parse(asked.notificationParameters)).toMatchObject({ invite: id, teamName: 'River' });
  expect(await isIn(anna)).toBeUndefined();
  expect(await answer(eve, id, 'joined')).toBe('notAllowed');
  expect(await answer(owner, id, 'joined')).toBe('notAllowed');
  expect(await answer(anna, id, 'joined')).toBe('');
  expect(await answer(anna, id, 'joined')).toBe('');
  expect(await answer(anna, id, 'rejected')).toBe('gone');
  expect(await isIn(anna)).toBe('narevo-team-manager');
  const groups = await server.db.query('select "groupId" from "NarevoUserGroups" where "userId" = $1', [anna.id]);
  expect(groups).toEqual([{ groupId }]);
  // The notification says so in place of asking, and the owner hears of it.
  expect(JSON.parse((await newsOf(anna, 'team')).notificationParameters)).toMatchObject({ answer: 'accepted' });
  await newsOf(owner, 'team');
});

it('tells those who run the team who has not answered yet, however often they were asked', async () => {
  const [anna, eve] = [await server.person('Anna'), await server.person('Eve')];
  const waiting = async (by: Person) => {
    const query = `{ asked: NarevoTeamInvitesByTeam(teamId: "${team}") { items { status emailOrPhone narevoUser { id } } } }`;
    const { asked } = await by.graphql<{ asked: { items: { status: string; emailOrPhone: string | null }[] } }>(query);
    return asked.items.filter(({ status, emailOrPhone }) => status === 'pending' && emailOrPhone === anna.email).length;
  };
  await create(owner, 'NarevoTeamInvites', { teamId: team, emailOrPhone: anna.email });
  const id = await create(owner, 'NarevoTeamInvites', { teamId: team, userId: anna.id });
  expect([await waiting(owner), await waiting(eve)]).toEqual([1, 0]);
  expect(await answer(anna, id, 'joined')).toBe('');
  // Whoever is in the team is asked no more.
  await create(owner, 'NarevoTeamInvites', { teamId: team, emailOrPhone: anna.email });
  expect(await waiting(owner)).toBe(0);
});

it('tells nobody which address a member has', async () => {
  const anna = await server.person('Anna');
  await answer(anna, await create(owner, 'NarevoTeamInvites', { teamId: team, userId: anna.id }), 'joined');
  const id = await create(owner, 'NarevoTeamInvites', { teamId: team, emailOrPhone: anna.email });
  const { found } = await owner.graphql(`{ found: getNarevoTeamInvites(id: "${id}") { status } }`);
  expect(found).toEqual({ status: 'pending' });
});

it('lets nobody in by a question that its maker may no longer ask', async () => {
  const [admin, friend] = [await server.person('Adam'), await server.person('Fred')];
  const invited = await create(owner, 'NarevoTeamInvites', {
    teamId: team,
    userId: admin.id,
    roleId: 'narevo-team-admin',
  });
  await answer(admin, invited, 'joined');
  const id = await create(admin, 'NarevoTeamInvites', {
    teamId: team,
    userId: friend.id,
    roleId: 'narevo-team-admin',
  });
  const [link] = await server.db.query<{ id: string }>('select "id" from "NarevoParentTeams" where "parentId" = $1', [
    admin.id,
  ]);
  expect(await refusal(owner, 'updateNarevoParentTeams', { id: link!.id, roleId: 'narevo-team-manager' })).toBe('');
  expect(await answer(friend, id, 'joined')).toBe('gone');
  expect(await isIn(friend)).toBeUndefined();
});

it('asks the same person a few times a day', async () => {
  const anna = await server.person('Anna');
  for (let at = 0; at < 5; at++) await create(owner, 'NarevoTeamInvites', { teamId: team, userId: anna.id });
  expect(await refusal(owner, 'createNarevoTeamInvites', { teamId: team, userId: anna.id })).toBe('tooMany');
});

it('asks nobody across a block', async () => {
  const blocker = await server.person('Berta');
  await create(blocker, 'NarevoBlockedUser', {
    blockedByUserId: blocker.id,
    blockedUserId: owner.id,
    blockType: 'global',
  });
  expect(await refusal(owner, 'createNarevoTeamInvites', { teamId: team, userId: blocker.id })).toBe('notAllowed');
  const id = await create(owner, 'NarevoTeamInvites', { teamId: team, emailOrPhone: blocker.email });
  expect(await answer(blocker, id, 'joined')).toBe('gone');
});

it('sends a link that lets in only whoever has the address', async () => {
  const email = `new.${randomUUID().slice(0, 8)}@example.com`;
  const id = await create(owner, 'NarevoTeamInvites', { teamId: team, emailOrPhone: ` ${email.toUpperCase()} ` });
  const mail = await until(async () => (await server.outbox.last(email))[0]);
  const code = /\/l\/([\w-]+)/.exec(mail.body)![1];
  const open = async (by: Person) =>
    (await (await by.fetch(`/v1/links/${code}`, { method: 'POST', body: '{}' })).json()) as {
      joined?: boolean;
      teamName?: string;
    };
  const visitor = { fetch: (path: string, init: object) => fetch(server.url + path, init) } as Person;
  expect((await open(visitor)).teamName).toBe('River');
  const [other, invited] = [await server.person('Otto'), await server.person('Ines', email)];
  // Who signs up by another way is asked.
  expect(JSON.parse((await newsOf(invited, 'team_invite')).notificationParameters)).toMatchObject({ invite: id });
  expect((await open(other)).joined).toBe(false);
  expect((await open(invited)).joined).toBe(true);
  // Nobody asks any longer.
  expect((await open(visitor)).teamName).toBeUndefined();
  expect([await isIn(other), await isIn(invited)]).toEqual([undefined, null]);
});

it('passes on the children whom a leaving manager made for the team, and tells the owner', async () => {
  const manager = await server.person('Mara');
  const invited = await create(owner, 'NarevoTeamInvites', {
    teamId: team,
    userId: manager.id,
    roleId: 'narevo-team-manager',
  });
  await answer(manager, invited, 'joined');
  const own = await create(manager, 'NarevoTeam', { createdByUserId: manager.id, acccountType: 'children' });
  const [stays, goes] = [await server.person('Kim'), await server.person('Lea')];
  for (const child of [stays, goes]) {
    await server.db.query(`update "NarevoUser" set "acccountType" = 'child', "parentId" = $2 where "id" = $1`, [
      child.id,
      manager.id,
    ]);
    await create(manager, 'NarevoTeamUsers', { teamId: team, userId: child.id });
  }
  await create(manager, 'NarevoTeamUsers', { teamId: own, userId: stays.id });
  const [link] = await server.db.query<{ id: string }>(
    'select "id" from "NarevoParentTeams" where "parentId" = $1 and "teamId" = $2',
    [manager.id, team],
  );
  await write(manager, 'deleteNarevoParentTeams', { id: link!.id });
  const parents = await server.db.query('select "id", "parentId" from "NarevoUser" where "id" in ($1, $2)', [
    stays.id,
    goes.id,
  ]);
  expect(new Map(parents.map(({ id, parentId }) => [id, parentId]))).toEqual(
    new Map([
      [stays.id, manager.id],
      [goes.id, owner.id],
    ]),
  );
  await until(
    async () =>
      (
        await server.db.query(
          `select 1 from "NarevoNotification" where "userId" = $1 and "callToAction" = 'team_member_leaving'`,
          [owner.id],
        )
      )[0],
  );
});
