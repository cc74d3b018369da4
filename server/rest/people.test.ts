import { afterAll, beforeAll, expect, it } from 'vitest';

import { testServer, type Person, type TestServer } from '../testing/index.ts';

let server: TestServer;
let ann: Person;
let bob: Person;
let cyd: Person;
const create = (person: Person, record: string, input: object) =>
  person.graphql(`mutation ($input: Create${record}Input!) { create${record}(input: $input) { id } }`, { input });

beforeAll(async () => {
  server = await testServer();
  [ann, bob, cyd] = await Promise.all([server.person('Ann'), server.person('Bob'), server.person('Cyd')]);
  await create(ann, 'NarevoStorybook', { userId: ann.id, name: 'Secret', astate: 'private' });
  await create(bob, 'NarevoUserfollower', { followerId: bob.id, userId: ann.id, active: true });
  await create(ann, 'NarevoBlockedUser', { blockedByUserId: ann.id, blockedUserId: cyd.id, blockType: 'global' });
});
afterAll(() => server.stop());

it('tells numbers about a person, as far as one may know them, and none to whom they have blocked', async () => {
  const figures = async (person: Person): Promise<unknown> => (await person.fetch(`/v1/people/${ann.id}`)).json();
  expect(await figures(ann)).toEqual({ stories: 1, followers: 1, following: 0 });
  // Nobody learns how many journals are closed to them.
  expect(await figures(bob)).toEqual({ stories: 0, followers: 1, following: 0 });
  expect((await cyd.fetch(`/v1/people/${ann.id}`)).status).toBe(404);
  expect((await fetch(`${server.url}/v1/people/${ann.id}`)).status).toBe(401);
});

it('marks all notifications as read, and nobody else’s', async () => {
  const unread = async () => {
    const query = `query ($userId: ID) { NarevoNotificationsByUser(userId: $userId) { items { isRead } } }`;
    const { NarevoNotificationsByUser: list } = await ann.graphql<Record<string, { items: { isRead: boolean }[] }>>(
      query,
      {
        userId: ann.id,
      },
    );
    return list!.items.filter(({ isRead }) => !isRead).length;
  };
  const mark = (person: Person) =>
    person.fetch('/v1/notifyall', {
      method: 'POST',
      headers: { 'content-type': 'application/json' },
      body: JSON.stringify({ userId: ann.id }),
    });
  expect(await unread()).toBe(1);
  expect((await mark(bob)).ok).toBe(false);
  expect(await unread()).toBe(1);
  expect((await mark(ann)).ok).toBe(true);
  expect(await unread()).toBe(0);
});
