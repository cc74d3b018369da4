import { afterAll, beforeAll, expect, it } from 'vitest';

import { testServer, type Person, type TestServer } from '../testing/index.ts';
import { storeRow } from '../testing/rows.ts';

let server: TestServer;
const people = {} as Record<'owner' | 'admin' | 'manager' | 'viewer' | 'member' | 'child' | 'stranger', Person>;
const roles = {
  admin: 'narevo-team-admin',
  manager: 'narevo-team-manager',
  viewer: 'narevo-team-viewer',
  member: null,
};

beforeAll(async () => {
  server = await testServer();
  for (const who of ['owner', 'admin', 'manager', 'viewer', 'member', 'child', 'stranger'] as const)
    people[who] = await server.person(who);
  await server.db.query(`update "NarevoUser" set "acccountType" = 'child', "parentId" = $2 where "id" = $1`, [
    people.child.id,
    people.owner.id,
  ]);
  for (const team of ['whole', 'divided']) {
    await storeRow(server.db, 'NarevoTeam', {
      id: team,
      teamName: team,
      createdByUserId: people.owner.id,
      enabledSubGroups: team === 'divided',
    });
    for (const [who, roleId] of Object.entries(roles))
      await storeRow(server.db, 'NarevoParentTeams', {
        id: `${team}-${who}`,
        teamId: team,
        parentId: people[who as keyof typeof roles].id,
        roleId,
      });
    await storeRow(server.db, 'NarevoTeamUsers', { teamId: team, userId: people.child.id });
  }
  await storeRow(server.db, 'NarevoGroups', { id: 'garden', groupName: 'Garden', narevoTeamId: 'divided' });
  for (const who of ['viewer', 'member'] as const)
    await storeRow(server.db, 'NarevoUserGroups', { id: `garden-${who}`, groupId: 'garden', userId: people[who].id });
});
afterAll(() => server.stop());

async function open(by: Person, groupId: string, teamId: string): Promise<string> {
  const { chat } = await by.graphql<{ chat: { chimeGroupId: string } }>(
    'mutation ($input: CreateNarevoGroupChatInput!) { chat: createNarevoGroupChat(input: $input) { chimeGroupId } }',
    { input: { groupId, teamId } },
  );
  return chat.chimeGroupId;
}

/** Who reads a conversation, by its record, by their own list, and by what is written there. */
async function talking(channel: string): Promise<string[]> {
  const inIt: string[] = [];
  for (const [who, person] of Object.entries(people)) {
    const read = await person.graphql(
      `{ channel: getNarevoChannel(id: "${channel}") { name }
         mine: NarevoChannelMembersByUser(userId: "${person.id}") { items { channelId channel { name } } }
         said: NarevoChannelMessagesByChannel(channelId: "${channel}") { items { content } } }`,
    );
    const { mine, said } = read as {
      mine: { items: { channelId: string; channel: object | null }[] };
      said: { items: object[] };
    };
    const found = [
      read['channel'] !== null,
      mine.items.some((one) => one.channelId === channel && one.channel !== null),
      said.items.length > 0,
    ];
    expect(new Set(found).size, `${who} ${found.join()}`).toBe(1);
    if (found[0]) inIt.push(who);
  }
  return inIt;
}

const say = (by: Person, channelId: string) =>
  by.refusal(
    'mutation ($input: CreateNarevoChannelMessageInput!) { createNarevoChannelMessage(input: $input) { id } }',
    {
      input: { channelId, senderId: by.id, content: 'Hello' },
    },
  );

it('is one conversation for a team, without its viewers and children, however often it is asked for', async () => {
  const [first, second] = await Promise.all([
    open(people.owner, 'whole', 'whole'),
    open(people.admin, 'whole', 'whole'),
  ]);
  const again = await open(people.manager, 'whole', 'whole');
  expect([first, second]).toEqual([again, again]);
  expect(await say(people.member, again)).toBe('');
  expect(await talking(again)).toEqual(['owner', 'admin', 'manager', 'member']);
  expect(await say(people.viewer, again)).toBe('notAllowed');
  await server.db.query(`update "NarevoParentTeams" set "roleId" = null where "id" = 'whole-viewer'`);
  expect(await talking(again)).toContain('viewer');
  await people.member.graphql('mutation { deleteNarevoParentTeams(input: { id: "whole-member" }) { id } }');
  expect(await talking(again)).not.toContain('member');
});

it('follows who is in a sub-group', async () => {
  const channel = await open(people.manager, 'garden', 'divided');
  expect(await say(people.owner, channel)).toBe('');
  expect(await talking(channel)).toEqual(['owner', 'admin', 'viewer', 'member']);
  await people.owner.graphql(
    `mutation ($input: CreateNarevoUserGroupsInput!) { createNarevoUserGroups(input: $input) { id } }`,
    { input: { groupId: 'garden', userId: people.child.id } },
  );
  await people.owner.graphql('mutation { deleteNarevoUserGroups(input: { id: "garden-member" }) { id } }');
  expect(await talking(channel)).toEqual(['owner', 'admin', 'viewer']);
  await people.owner.graphql('mutation { deleteNarevoGroups(input: { id: "garden" }) { id } }');
  expect(await talking(channel)).toEqual([]);
});

it('is left only with the team, and joined by nobody from outside', async () => {
  const channel = await open(people.owner, 'whole', 'whole');
  const member = (by: Person, kind: 'create' | 'update', input: object) =>
    by.refusal(
      `mutation ($input: ${kind === 'create' ? 'Create' : 'Update'}NarevoChannelMemberInput!) { ${kind}NarevoChannelMember(input: $input) { id } }`,
      { input },
    );
  expect(await member(people.owner, 'create', { channelId: channel, userId: people.stranger.id })).toBe('notAllowed');
  const [own] = await server.db.query<{ id: string }>(
    'select "id" from "NarevoChannelMember" where "channelId" = $1 and "userId" = $2',
    [channel, people.admin.id],
  );
  expect(await member(people.admin, 'update', { id: own!.id, state: 'left' })).toBe('notAllowed');
  expect(await member(people.owner, 'update', { id: own!.id, state: 'banned' })).toBe('notAllowed');
});

it('of a journal that is for a team is open to those who read it there, as soon as its owner has begun it', async () => {
  const { manager, admin, viewer, stranger } = people;
  await storeRow(server.db, 'NarevoStorybook', { id: 'songs', name: 'Songs', astate: 'team', userId: manager.id });
  await storeRow(server.db, 'NarevoTeamStorybooks', { teamId: 'whole', storybookId: 'songs', groupId: 'whole' });
  const enter = (person: Person, channelId: string) =>
    person.refusal(
      'mutation ($input: CreateNarevoChannelMemberInput!) { createNarevoChannelMember(input: $input) { id } }',
      { input: { channelId, userId: person.id } },
    );
  const chat = async (person: Person) =>
    (
      await person.graphql<{ songs: { may: { chat: string } } }>(
        `{ songs: getNarevoStorybook(id: "songs") { may { chat } } }`,
      )
    ).songs.may.chat;
  expect(await chat(admin)).toBeNull();
  const { begun } = await manager.graphql<{ begun: { id: string } }>(
    'mutation ($input: CreateNarevoChannelInput!) { begun: createNarevoChannel(input: $input) { id } }',
    { input: { createdByUserId: manager.id, storybookId: 'songs', name: 'Songs' } },
  );
  expect(await say(manager, begun.id)).toBe('');
  expect(await Promise.all([admin, viewer, stranger].map(chat))).toEqual(['open', null, null]);
  expect([await enter(admin, begun.id), await enter(stranger, begun.id)]).toEqual(['', 'notAllowed']);
  expect(await talking(begun.id)).toEqual(['admin', 'manager']);
  await people.owner.graphql('mutation { deleteNarevoParentTeams(input: { id: "whole-admin" }) { id } }');
  expect(await talking(begun.id)).toEqual(['manager']);
});
