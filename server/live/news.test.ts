import { setTimeout as pause } from 'node:timers/promises';

import { createClient, type Client } from 'graphql-ws';
import { afterAll, afterEach, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { WebSocket } from 'ws';

import type { NewsKind } from '../../schema/news.ts';
import { news } from '../../src/graphql/news.ts';
import { leave } from '../accounts/deletion.ts';
import { testServer, type Person, type TestServer } from '../testing/index.ts';
import { storeRow } from '../testing/rows.ts';
import { tellPeople } from './news.ts';

let server: TestServer;
let ann: Person;
let ben: Person;
let stranger: Person;
const clients: Client[] = [];
/** What the stranger hears of what tests write only to know that all before has been heard, too. */
let marks: (string | null)[];

beforeAll(async () => {
  server = await testServer();
  [ann, ben, stranger] = await Promise.all([server.person('Ann'), server.person('Ben'), server.person('Stranger')]);
});
beforeEach(async () => {
  marks = await follow(stranger, 'teams');
});
afterEach(() => clients.splice(0).forEach((client) => void client.dispose()));
afterAll(() => server.stop());

/** What somebody hears. Resolves once the server knows that they listen. */
async function follow(person: Person, about: NewsKind, id?: string, since?: number, app?: string) {
  const heard: (string | null)[] = [];
  const client = createClient({
    url: server.url.replace('http', 'ws') + '/graphql',
    webSocketImpl: WebSocket,
    lazy: false,
    connectionParams: { authorization: `Bearer ${person.token}` },
  });
  clients.push(client);
  const next = ({ data }: { data?: { news: string | null } | null }) => heard.push(data!.news);
  const fail = (error: unknown) => expect(error).toBeUndefined();
  const variables = {
    about,
    id,
    app,
    get age() {
      return since && Date.now() - since;
    },
  };
  const sink = { next, error: fail, complete: () => undefined };
  client.subscribe<{ news: string | null }>({ query: news, variables }, sink);
  // The server answers in order: this refusal comes after the other was taken.
  await new Promise((resolve) =>
    client.subscribe({ query: 'nothing' }, { next: resolve, error: resolve, complete: () => resolve(0) }),
  );
  await pause(50);
  return heard;
}

const write = (person: Person, name: string, input: object) =>
  person.graphql(
    `mutation ($input: ${name[0]!.toUpperCase()}${name.slice(1)}Input!) { ${name}(input: $input) { id } }`,
    {
      input,
    },
  );

/** Resolves once the server has heard of all that was written until now. */
async function settle() {
  const mark = `mark ${Math.random()}`;
  await tellPeople(server.db, 'teams', [stranger.id], mark);
  await soon(marks, mark);
}

let made = 0;
/** A journal of Ann's with one moment; Ben may read it. */
async function journal() {
  const id = `j${++made}`;
  await write(ann, 'createNarevoStorybook', { id, userId: ann.id, name: 'Summer', astate: 'private' });
  await write(ann, 'createNarevoMoment', { id: `${id}m`, userId: ann.id, storybookId: id, title: 'Sea' });
  const share = { id: `${id}s`, storybookId: id, permission: 'read_storybook' };
  await write(ann, 'createNarevoStorybookSharesAndInvites', {
    ...share,
    shareFromUserID: ann.id,
    shareToUserID: ben.id,
  });
  await settle();
  return { id, moment: `${id}m`, share: `${id}s` };
}

const soon = (heard: unknown[], what: unknown) => vi.waitFor(() => expect(heard).toContainEqual(what));
/** Longer than anything takes that the server has heard of. */
const quiet = async () => {
  await settle();
  await pause(700);
};

it('what could not be told at that instant is read anew', async () => {
  const { id } = await journal();
  const [reader, other] = await Promise.all([ben, stranger].map((person) => follow(person, 'journal', id)));
  await settle();
  other!.length = reader!.length = 0;
  const ask = server.db.query.bind(server.db);
  const asking = vi.spyOn(server.db, 'query').mockImplementation((text, values, name) => {
    if (name !== 'who knows NarevoStorybook') return ask(text, values, name);
    asking.mockRestore();
    return Promise.reject(new Error('the database does not answer just now'));
  });
  await write(ann, 'updateNarevoStorybook', { id, name: 'Autumn' });
  await soon(reader!, null);
  await quiet();
  expect(other).toEqual([]);
});

it('what people write reaches whoever has the journal open and may read it', async () => {
  const { id, moment } = await journal();
  const [owner, reader, other] = await Promise.all([ann, ben, stranger].map((person) => follow(person, 'journal', id)));
  const comments = await follow(ann, 'comments', moment);
  await write(ben, 'createNarevoComment', { momentId: moment, userId: ben.id, acomment: 'Lovely' });
  await Promise.all([soon(owner!, moment), soon(reader!, moment), soon(comments, null)]);
  for (const [name, input, what] of [
    ['createNarevoLike', { momentId: moment, userId: ben.id, likeType: 'moment' }, moment],
    ['createNarevoLike', { storybookId: id, userId: ben.id, likeType: 'storybook' }, id],
  ] as const) {
    owner!.length = 0;
    await write(ben, name, input);
    await soon(owner!, what);
  }
  await write(ann, 'createNarevoMoment', { id: `${id}n`, userId: ann.id, storybookId: id, title: 'Later' });
  await soon(reader!, `${id}n`);
  expect(comments).toEqual([null]);
  expect(other).toEqual([]);
});

it('who runs a team hears that its owner is gone, and then its children', async () => {
  const [owner, child] = [await server.person('Olive'), await server.person('Kim')];
  await server.db.query(`update "NarevoUser" set "parentId" = $1, "acccountType" = 'child' where "id" = $2`, [
    owner.id,
    child.id,
  ]);
  const teamId = await storeRow(server.db, 'NarevoTeam', { createdByUserId: owner.id });
  await storeRow(server.db, 'NarevoParentTeams', { teamId, parentId: ben.id, roleId: 'narevo-team-admin' });
  await storeRow(server.db, 'NarevoTeamUsers', { teamId, userId: child.id });
  const heard = await follow(ben, 'teams');
  await server.db.transaction((tx) => leave(tx, owner.id));
  await vi.waitFor(() => expect(heard).toEqual([teamId, teamId]));
});

it('whoever reads a journal hears that somebody who wrote in it has deleted their account', async () => {
  const { id } = await journal();
  const writer = await server.person('Mia');
  await storeRow(server.db, 'NarevoMoment', { storybookId: id, userId: writer.id, title: 'Mine' });
  await settle();
  const heard = await follow(ben, 'journal', id);
  await server.db.transaction((tx) => leave(tx, writer.id));
  await soon(heard, id);
});

it('a view is none', async () => {
  const { id } = await journal();
  const heard = await follow(ann, 'journal', id);
  await write(ben, 'updateNarevoStorybook', { id, aviews: 1 });
  await settle();
  // News come in their order, so this would be the second.
  await write(ben, 'createNarevoLike', { momentId: `${id}m`, userId: ben.id, likeType: 'moment' });
  await soon(heard, `${id}m`);
  expect(heard).toEqual([`${id}m`]);
});

it('own journals, shares and notifications reach the person wherever they are', async () => {
  const [own, shared, notifications, other] = await Promise.all([
    follow(ann, 'own'),
    follow(ben, 'shared'),
    follow(ben, 'notifications'),
    follow(stranger, 'shared'),
  ]);
  const { id, share } = await journal();
  await soon(own, null);
  await soon(shared, null);
  await write(ann, 'createNarevoNotification', {
    callToAction: 'invite',
    userId: ben.id,
    narevoNotificationTargetUserId: ann.id,
    narevoNotificationTargetStorybookId: id,
  });
  await soon(notifications, null);
  shared.length = 0;
  await write(ann, 'deleteNarevoStorybookSharesAndInvites', { id: share });
  await soon(shared, null);
  expect(other).toEqual([]);

  await write(ben, 'createNarevoUserfollower', { followerId: ben.id, userId: ann.id });
  await write(ann, 'updateNarevoStorybook', { id, astate: 'public' });
  await soon(shared, 'published');
});

it('whoever may no longer read a journal hears it once', async () => {
  const { id, share } = await journal();
  const heard = await follow(ben, 'journal', id);
  await write(ann, 'deleteNarevoStorybookSharesAndInvites', { id: share });
  await soon(heard, id);
  await quiet();
  heard.length = 0;
  await write(ann, 'createNarevoMoment', { userId: ann.id, storybookId: id, title: 'Not for Ben' });
  await quiet();
  expect(heard).toEqual([]);
});

it('whoever was away hears at once if there was any, and only then', async () => {
  const before = Date.now();
  const { id } = await journal();
  await pause(1200);
  const after = Date.now();
  await soon(await follow(ben, 'journal', id, before), null);
  // Nobody remembers an hour.
  await soon(await follow(ben, 'comments', `${id}m`, before - 3_600_000), null);
  const nothing = [await follow(ben, 'journal', id, after), await follow(stranger, 'journal', 'not yet', before)];
  // Whoever can't read it is sent to see so, whatever has happened: the right may have ended meanwhile.
  await soon(await follow(stranger, 'journal', id, before), null);
  await soon(await follow(stranger, 'journal', id, after), null);
  await quiet();
  expect(nothing).toEqual([[], []]);
});

it('an app hears of what others write, also the same person elsewhere, and not of its own', async () => {
  const { id } = await journal();
  const app = 'an-open-app-of-ann';
  const [here, elsewhere] = await Promise.all([
    follow(ann, 'journal', id, undefined, app),
    follow(ann, 'journal', id, undefined, 'another-open-app'),
  ]);
  await pause(1200);
  const now = Date.now();
  const query = 'mutation ($input: UpdateNarevoStorybookInput!) { updateNarevoStorybook(input: $input) { id } }';
  const body = { query, variables: { input: { id, name: 'Winter' } }, extensions: { app } };
  const headers = { 'content-type': 'application/json' };
  await ann.fetch('/graphql', { method: 'POST', headers, body: JSON.stringify(body) });
  await soon(elsewhere, id);
  expect(here).toEqual([]);
  await soon(await follow(ann, 'journal', id, now, 'another-open-app'), null);
  expect(await follow(ann, 'journal', id, now, app)).toEqual([]);
  await write(ben, 'createNarevoLike', { storybookId: id, userId: ben.id, likeType: 'storybook' });
  await soon(here, id);
});

it('people who are many hear of what concerns them all', async () => {
  const heard = await follow(ben, 'teams');
  const crowd = Array.from({ length: 2000 }, (_, at) => `${'x'.repeat(36)}${at}`);
  await server.db.transaction((tx) => tellPeople(tx, 'teams', [...crowd, ben.id], 't'));
  await soon(heard, 't');
});

it('go on after some that a server of another version words otherwise', async () => {
  const heard = await follow(ben, 'teams');
  for (const payload of ['nonsense', '{"about":"teams","whom":["somebody new"],"what":null}'])
    await server.db.query(`select pg_notify('news', $1)`, [payload]);
  await tellPeople(server.db, 'teams', [ben.id], 't');
  await soon(heard, 't');
});

it('across a new block, both hear that what the other shows is gone', async () => {
  const { id } = await journal();
  const heard = await Promise.all(
    (['shared', 'notifications', 'teams'] as const)
      .map((about) => follow(ben, about))
      .concat(follow(ben, 'journal', id)),
  );
  const block = { id: 'b', blockedByUserId: ann.id, blockedUserId: ben.id };
  await write(ann, 'createNarevoBlockedUser', block);
  await Promise.all(heard.map((one) => soon(one, null)));
  await write(ann, 'deleteNarevoBlockedUser', { id: 'b' });
  await settle();
});

it('an owner hears of moments that others add, and of the photo that becomes the cover', async () => {
  const { id, share } = await journal();
  await write(ann, 'updateNarevoStorybookSharesAndInvites', { id: share, permission: 'write_book' });
  const heard = await follow(ann, 'own');
  await write(ben, 'createNarevoMoment', { id: `${id}b`, userId: ben.id, storybookId: id, title: 'Boats' });
  await soon(heard, null);
  await quiet();
  heard.length = 0;
  await write(ben, 'updateNarevoMoment', { id: `${id}b`, title: 'More boats' });
  await quiet();
  expect(heard).toEqual([]);
  await write(ben, 'createMomentMedia', { momentId: `${id}b`, filename: `${id}.jpg`, mediatype: 'image' });
  await soon(heard, null);
});

it('whoever joins or leaves a team hears of it, like its members', async () => {
  await write(ann, 'createNarevoTeam', { id: 't', createdByUserId: ann.id, teamName: 'Swallows' });
  const [owner, member] = await Promise.all([follow(ann, 'teams'), follow(ben, 'teams')]);
  await server.db.query(`update "NarevoUser" set "acccountType" = 'child', "parentId" = $2 where "id" = $1`, [
    ben.id,
    ann.id,
  ]);
  await write(ann, 'createNarevoTeamUsers', { id: 'tb', teamId: 't', userId: ben.id });
  await Promise.all([soon(owner, 't'), soon(member, 't')]);
  member.length = 0;
  await write(ann, 'updateNarevoTeamUsers', { id: 'tb', deleteTime: 1 });
  await soon(member, 't');
});
