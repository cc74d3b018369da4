import { once } from 'node:events';
import { createServer as createHttpServer } from 'node:http';
import { createServer, type AddressInfo } from 'node:net';

import { createClient } from 'graphql-ws';
import { afterAll, beforeAll, expect, inject, it, vi } from 'vitest';
import { WebSocket } from 'ws';

import { spareSubscriptions } from '../../src/graphql/spare.ts';
import { Live } from '../live/index.ts';
import { News } from '../live/news.ts';
import { testServer, type Person, type TestServer } from '../testing/index.ts';
import { storeRow } from '../testing/rows.ts';
import { isOurs } from './execute.ts';
import { serveSubscriptions } from './subscriptions.ts';

let server: TestServer;
let ann: Person;
let member: Person;
let stranger: Person;

/** What somebody hears of team changes, and why it ended. */
async function listen(person: Pick<Person, 'token'>, retryAttempts = 0) {
  const heard: string[] = [];
  const closed = vi.fn<(event: { code: number }) => void>();
  const connected = vi.fn();
  const client = createClient({
    url: server.url.replace('http', 'ws') + '/graphql',
    webSocketImpl: WebSocket,
    lazy: false,
    retryAttempts,
    connectionParams: { authorization: `Bearer ${person.token}` },
    onNonLazyError: () => undefined,
    on: { closed: (event) => closed(event as { code: number }), connected },
  });
  const subscribe = () =>
    client.subscribe<{ onUpdateNarevoTeam: { teamName: string } }>(
      { query: spareSubscriptions.onUpdateNarevoTeam },
      {
        next: ({ data }) => heard.push(data!.onUpdateNarevoTeam.teamName),
        error: () => undefined,
        complete: () => undefined,
      },
    );
  subscribe();
  await vi.waitFor(() => expect(connected.mock.calls.length + closed.mock.calls.length).toBeGreaterThan(0));
  return { client, heard, closed, subscribe, stop: () => client.dispose() };
}

const rename = (teamName: string, person = ann) =>
  person.refusal('mutation ($input: UpdateNarevoTeamInput!) { updateNarevoTeam(input: $input) { id } }', {
    input: { id: 't', teamName },
  });

beforeAll(async () => {
  server = await testServer();
  [ann, member, stranger] = await Promise.all([
    server.person('Ann'),
    server.person('Member'),
    server.person('Stranger'),
  ]);
  await ann.graphql('mutation ($input: CreateNarevoTeamInput!) { createNarevoTeam(input: $input) { id } }', {
    input: { id: 't', createdByUserId: ann.id },
  });
  await storeRow(server.db, 'NarevoTeamUsers', { teamId: 't', userId: member.id });
});
afterAll(() => server.stop());

it('reach those who may read the record, once it is stored', async () => {
  const [owner, reader, other] = await Promise.all([ann, member, stranger].map(listen));
  await vi.waitFor(async () => {
    await rename('Sparrows');
    await rename('Swallows');
    expect(owner!.heard).toContain('Swallows');
  });
  expect(await rename('Taken over', stranger)).toBe('notAllowed');
  await rename('Robins');
  await vi.waitFor(() => expect(reader!.heard).toContain('Robins'));
  expect([...owner!.heard, ...reader!.heard]).not.toContain('Taken over');
  expect(other!.heard).toEqual([]);
  for (const one of [owner, reader, other]) await one!.stop();
});

it('are not there for a session that ends while its socket opens', async () => {
  const live = new Live(inject('cluster'));
  await live.start();
  const http = createHttpServer();
  const answers = [{ id: ann.id, session: 'that of Ann' }];
  const whoIs = () => Promise.resolve(answers.pop());
  const end = await serveSubscriptions(http, live, new News(server.db), server.graphql, whoIs, undefined);
  await new Promise<void>((resolve) => http.listen(0, '127.0.0.1', resolve));
  const address = `ws://127.0.0.1:${(http.address() as AddressInfo).port}/graphql`;
  const socket = new WebSocket(address, 'graphql-transport-ws');
  await once(socket, 'open');
  socket.send('{"type":"connection_init"}');
  const closed = once(socket, 'close').then(([code]: number[]) => code);
  expect(await Promise.race([closed, once(socket, 'message')])).toBe(4403);
  await end();
  http.close();
  await live.stop();
});

it('begin anew after the database has cut the line, since some may have been missed', async () => {
  const { heard, closed, stop } = await listen(ann, 1);
  await server.db.query(
    `select pg_terminate_backend(pid) from pg_stat_activity where datname = current_database() and query like 'listen%'`,
  );
  await vi.waitFor(
    async () => {
      // Nobody hears of a name that stays.
      await rename('Away');
      await rename('Back again');
      expect(heard).toContain('Back again');
    },
    { interval: 200 },
  );
  expect(closed).toHaveBeenCalledWith(expect.objectContaining({ code: 1012 }));
  await stop();
});

it('begin anew after an event that the database could not tell of', async () => {
  const { heard, closed, stop } = await listen(ann, 1);
  await rename('Larks');
  await vi.waitFor(() => expect(heard).toContain('Larks'));
  const ask = server.db.query.bind(server.db);
  const asking = vi.spyOn(server.db, 'query').mockImplementation((text, values, name) => {
    if (name !== 'who knows NarevoTeam') return ask(text, values, name);
    asking.mockRestore();
    return Promise.reject(new Error('the database does not answer just now'));
  });
  await rename('Missed');
  await vi.waitFor(() => expect(closed).toHaveBeenCalledWith(expect.objectContaining({ code: 1012 })));
  await stop();
});

it('are some dozens for each socket', async () => {
  const { closed, subscribe } = await listen(ann);
  for (let at = 0; at < 49; at++) subscribe();
  await rename('Wrens');
  expect(closed).not.toHaveBeenCalled();
  for (let at = 0; at < 200; at++) subscribe();
  await vi.waitFor(() => expect(closed).toHaveBeenCalled());
});

it("with documents of one's own are few, and nobody waits for them", async () => {
  const own = await listen(ann);
  const all = await listen(member);
  const heard = new Set<number>();
  const refused = vi.fn();
  const follow = (at: number) =>
    own.client.subscribe(
      { query: `subscription { onUpdateNarevoTeam { a${at}: teamName } }` },
      { next: ({ data }) => void (data ? heard.add(at) : refused()), error: refused, complete: () => undefined },
    );
  for (let at = 0; at < 25; at++) follow(at);
  await vi.waitFor(() => expect(refused).toHaveBeenCalledTimes(5));
  await rename('Finches');
  await vi.waitFor(() => expect([all.heard.at(-1), heard.size]).toEqual(['Finches', 20]));
  for (const one of [own, all]) await one.stop();
});

it('end with the session, and are not for visitors', async () => {
  const leaving = await server.person('Leaving');
  const { closed } = await listen(leaving);
  expect(closed).not.toHaveBeenCalled();
  await leaving.fetch('/api/auth/sign-out', { method: 'POST', headers: { origin: server.url } });
  await vi.waitFor(() => expect(closed).toHaveBeenCalledWith(expect.objectContaining({ code: 4403 })));
  const visitor = await listen({ token: 'nonsense' });
  await vi.waitFor(() => expect(visitor.closed).toHaveBeenCalledWith(expect.objectContaining({ code: 4403 })));
});

it('are there as soon as a new server can be reached', async () => {
  const probe = createServer().listen(0);
  const { port } = probe.address() as AddressInfo;
  await new Promise((resolve) => probe.close(resolve));
  const connect = () =>
    new Promise<number>((resolve) => {
      const socket = new WebSocket(`ws://127.0.0.1:${port}/graphql`, 'graphql-transport-ws');
      socket.on('upgrade', ({ statusCode }) => resolve(statusCode!));
      socket.on('unexpected-response', (_, { statusCode }) => resolve(statusCode!));
      socket.on('open', () => socket.close());
      socket.on('error', () => resolve(0));
    });
  const starting = testServer({ PORT: String(port) });
  let first = 0;
  while (!first) first = await connect();
  await (await starting).stop();
  expect(first).toBe(101);
});

it('know what installed apps of the last release ask, whose people would otherwise be told one by one', () => {
  const message =
    'id created channelId senderId content filename attachmentName attachmentSize attachmentType width height replyToId redacted ' +
    'sender { id fullName profilePic _deleted } signedFile { mediumImage originalImage } ' +
    'reply { id senderId content filename redacted sender { id fullName _deleted } _deleted } _version _deleted';
  for (const kind of ['Create', 'Update']) {
    const query = `subscription On${kind}NarevoChannelMessage { on${kind}NarevoChannelMessage { ${message} } }`;
    expect(isOurs({ query })).toBe(true);
  }
});

it('asks the database as often for many who listen as for one', async () => {
  const heard = vi.fn();
  const listeners = Array.from({ length: 60 }, (_, at) => ({
    caller: at < 20 ? ann.id : at < 40 ? member.id : `nobody-${at}`,
    origin: '',
    request: { query: spareSubscriptions.onUpdateNarevoTeam },
    send: heard,
  }));
  const query = vi.spyOn(server.db.pool, 'query');
  await server.graphql.tell({ record: 'NarevoTeam', kind: 'update', key: 't' }, listeners);
  expect(heard).toHaveBeenCalledTimes(40);
  expect(query.mock.calls.length).toBeLessThanOrEqual(2);
  query.mockRestore();
});

it('refuses anything but a subscription, and says why', async () => {
  const client = createClient({
    url: server.url.replace('http', 'ws') + '/graphql',
    webSocketImpl: WebSocket,
    connectionParams: { authorization: `Bearer ${ann.token}` },
  });
  for (const query of ['{ listNarevoTeams { items { id } } }', 'subscription { nonsense }']) {
    const error = await new Promise((resolve) =>
      client.subscribe({ query }, { next: resolve, error: resolve, complete: () => resolve('nothing') }),
    );
    expect(error).toMatchObject([{ extensions: { code: 'badInput' } }]);
  }
  await client.dispose();
});
