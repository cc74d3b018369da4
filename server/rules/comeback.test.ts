import { afterAll, beforeAll, expect, it } from 'vitest';

import { described, type RecordName } from '../../schema/index.ts';
import { testServer, type Person, type TestServer } from '../testing/index.ts';

/** Whoever was let in before and is shut out since stays out, on whatever road they try to come back. */

type Fields = Record<string, unknown>;

let server: TestServer;
let owner: Person;
beforeAll(async () => {
  server = await testServer();
  owner = await server.person('Olive');
});
afterAll(() => server.stop());

const writing = (kind: string, record: RecordName) =>
  `mutation ($input: ${kind}${record}Input!) { key: ${kind.toLowerCase()}${record}(input: $input) { ${described[record].key} } }`;
const write = async (person: Person, kind: string, record: RecordName, input: Fields) =>
  (await person.graphql<{ key: { id: string } }>(writing(kind, record), { input })).key.id;
const post = async (person: Person, path: string, body: object = {}) =>
  (await person.fetch(path, { method: 'POST', body: JSON.stringify(body) })).json() as Promise<{ link: string }>;
const open = (person: Person, link: string) => post(person, `/v1/links/${link.split('/').at(-1)}`);

interface World {
  former: Person;
  storybookId: string;
  /** The share by which the former editor came in, and the links that they have kept. */
  share: Fields & { id: string };
  links: string[];
}

const change =
  (...fields: Fields[]) =>
  async ({ storybookId: id }: World) => {
    for (const input of fields) await write(owner, 'Update', 'NarevoStorybook', { id, ...input });
  };
const onlyMe = { astate: 'private', privateStateType: 'private_onlyme' };
const friends = { astate: 'private', privateStateType: 'private_friends' };
const letIn = async ({ storybookId }: World, person: Person) => {
  const people = { shareFromUserID: owner.id, shareToUserID: person.id };
  await write(owner, 'Create', 'NarevoStorybookSharesAndInvites', {
    storybookId,
    ...people,
    permission: 'read_storybook',
  });
};

const ends: [string, (world: World) => Promise<unknown>][] = [
  ['their share was ended', ({ share }) => write(owner, 'Delete', 'NarevoStorybookSharesAndInvites', { id: share.id })],
  [
    'the end of their share was announced',
    ({ share }) => write(owner, 'Update', 'NarevoStorybookSharesAndInvites', { id: share.id, deleteTime: 1 }),
  ],
  ['it was closed', change(onlyMe)],
  ['it was closed, then opened to friends', change(onlyMe, friends)],
  [
    'it was closed, then shared with somebody new',
    async (world) => {
      await change(onlyMe)(world);
      await letIn(world, await server.person('New'));
    },
  ],
  [
    'it was closed, then a new link was made',
    async (world) => {
      await change(onlyMe)(world);
      await post(owner, '/v1/links', {
        type: 'storybook',
        storyId: world.storybookId,
        permission: 'edit_storybook',
      });
    },
  ],
  [
    'it was closed, then a request of somebody else was accepted',
    async (world) => {
      const asking = await server.person('Asking');
      await change(onlyMe)(world);
      const id = await write(asking, 'Create', 'NarevoContributerequest', {
        storybookId: world.storybookId,
        requstedById: asking.id,
        requestType: 'read',
      });
      await write(owner, 'Update', 'NarevoContributerequest', { id, astatus: 'accepted' });
      expect(await readJournal(asking, world)).toMatchObject({ name: 'Letters', description: 'Secret' });
    },
  ],
  ['it was closed, public for a while, and then for friends', change(onlyMe, { astate: 'public' }, friends)],
];

async function readJournal(person: Person, { storybookId: id }: World) {
  const query = 'query ($id: ID!) { getNarevoStorybook(id: $id) { name description } }';
  return (await person.graphql<{ getNarevoStorybook: Fields }>(query, { id })).getNarevoStorybook;
}

it.each(ends)('once %s, a former editor finds no way back', async (what, end) => {
  const former = await server.person('Former');
  const storybookId = await write(owner, 'Create', 'NarevoStorybook', {
    userId: owner.id,
    name: 'Letters',
    description: 'Secret',
    ...friends,
  });
  const links: string[] = [];
  for (const permission of ['edit_storybook', 'read_storybook', 'share_story'])
    links.push((await post(owner, '/v1/links', { type: 'storybook', storyId: storybookId, permission })).link);
  await open(former, links[0]!);
  const [share] = await server.db.query<World['share']>(
    `select "id", "storybookId", "permission", "signupUrl", "shareFromUserID", "shareToUserID" from "NarevoStorybookSharesAndInvites" where "storybookId" = $1`,
    [storybookId],
  );
  const world = { former, storybookId, share: share!, links };
  const own = await post(former, '/v1/links', {
    type: 'storybook',
    storyId: storybookId,
    permission: 'edit_storybook',
  });
  links.push(own.link);
  expect(await readJournal(former, world)).toMatchObject({ description: 'Secret' });

  await end(world);
  const attempts: [RecordName, string, Fields][] = [
    ['NarevoStorybookSharesAndInvites', 'Create', { ...share }],
    ['NarevoStorybookSharesAndInvites', 'Update', { id: share!.id, deleteTime: null }],
    ['NarevoStorybookSharesAndInvites', 'Update', { id: share!.id, permission: 'edit_storybook' }],
    ...links.flatMap((signupUrl) =>
      ['edit_storybook', 'read_storybook', 'share_story'].map((permission): [RecordName, string, Fields] => [
        'NarevoStorybookSharesAndInvites',
        'Create',
        { ...share, id: crypto.randomUUID(), signupUrl, permission },
      ]),
    ),
    ['NarevoStorybookLink', 'Create', { storybookId, link: 'https://example.com/l/x', permission: 'edit_storybook' }],
  ];
  for (const [record, kind, input] of attempts) await former.refusal(writing(kind, record), { input });
  for (const link of links) await open(former, link);
  expect((await readJournal(former, world))['description']).toBeNull();
  // One whose share sleeps knows what they had; a newcomer learns nothing by a link that opens nothing.
  const newcomer = await server.person('Newcomer');
  if (what.includes('closed'))
    for (const link of links) {
      await open(newcomer, link);
      const visited = await fetch(`${server.url}/v1/links/${link.split('/').at(-1)}`, { method: 'POST', body: '{}' });
      expect(await visited.text()).not.toContain('Letters');
    }
  expect(await readJournal(newcomer, world)).toEqual({ name: null, description: null });
});

it('opened again for those who had access before, a journal is theirs again', async () => {
  const former = await server.person('Former');
  const storybookId = await write(owner, 'Create', 'NarevoStorybook', {
    userId: owner.id,
    description: 'Secret',
    ...friends,
  });
  const world = { former, storybookId } as World;
  await letIn(world, former);
  await change(onlyMe)(world);
  expect(await readJournal(former, world)).toMatchObject({ description: null });
  await change({ ...friends, letBackIn: true })(world);
  expect(await readJournal(former, world)).toMatchObject({ description: 'Secret' });
});

it('a link of a public journal leaves nothing behind for the days after', async () => {
  const reader = await server.person('Reader');
  const storybookId = await write(owner, 'Create', 'NarevoStorybook', {
    userId: owner.id,
    description: 'Secret',
    astate: 'public',
  });
  const { link } = await post(owner, '/v1/links', {
    type: 'storybook',
    storyId: storybookId,
    permission: 'share_story',
  });
  const share = { storybookId, shareFromUserID: owner.id, shareToUserID: reader.id, signupUrl: link };
  const input = { ...share, permission: 'share_story' };
  expect(await reader.refusal(writing('Create', 'NarevoStorybookSharesAndInvites'), { input })).toBe('notAllowed');
  const world = { storybookId } as World;
  await change(friends)(world);
  await open(reader, link);
  expect(await readJournal(reader, world)).toMatchObject({ description: null });
});

it('a clock that ran ahead gives no link the power to let somebody in who was removed since', async () => {
  const former = await server.person('Former');
  const storybookId = await write(owner, 'Create', 'NarevoStorybook', { userId: owner.id, ...friends });
  const wanted = { type: 'storybook', storyId: storybookId, permission: 'edit_storybook' };
  const { link } = await post(owner, '/v1/links', wanted);
  await server.db.query(
    `update "NarevoStorybookLink" set "createdAt" = '2099-01-01T00:00:00.000Z', "created" = "createdAt"`,
  );
  await open(former, link);
  const [share] = await server.db.query<{ id: string }>(
    `select "id" from "NarevoStorybookSharesAndInvites" where "storybookId" = $1`,
    [storybookId],
  );
  await write(owner, 'Delete', 'NarevoStorybookSharesAndInvites', share!);
  await open(former, link);
  expect(await readJournal(former, { storybookId } as World)).toEqual({ name: null, description: null });
});
