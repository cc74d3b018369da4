import { once } from 'node:events';
import { request } from 'node:http';

import { afterAll, beforeAll, expect, it, vi } from 'vitest';

import { testServer, type Person, type TestServer } from '../testing/index.ts';
import { workFor } from '../testing/work.ts';

let server: TestServer;
let ann: Person;
/** What the processor does for a hundred ordinary questions. */
let usual: number;
beforeAll(async () => {
  server = await testServer();
  ann = await server.person('Ann');
  usual = await workFor(async () => {
    for (let times = 0; times < 100; times++) await ann.graphql('{ listNarevoUsers { items { id } } }');
  });
});
afterAll(() => server.stop());

const send = (body: RequestInit['body'], more: RequestInit = {}) =>
  ann.fetch('/graphql', { method: 'POST', body, ...more });
const ask = (query: string, variables: object = {}) => JSON.stringify({ query, variables });

const nested = (depth: number) =>
  `{ getNarevoUser(id: "x") ${'{ narevoStorybooks { items { narevoUser '.repeat(depth)}{ id }${' } } }'.repeat(depth)} }`;
const times = (count: number, make: (at: number) => string) =>
  Array.from({ length: count }, (_, at) => make(at)).join(' ');
const filter = (value: unknown) =>
  ask('query ($filter: ModelNarevoUserFilterInput) { listNarevoUsers(filter: $filter) { items { id } } }', {
    filter: value,
  });
const deepFilter = (levels: number) =>
  filter('here').replace('"here"', `${'{"and":['.repeat(levels)}{}${']}'.repeat(levels)}`);

it.each<[string, string]>([
  ['no JSON', '{"query": '],
  ['a list', '[1]'],
  ['no query', '{}'],
  ['a query that is none', ask('please { give me everything')],
  ['an unknown field', ask('{ listNarevoUsers { items { password } } }')],
  ['a field of a filter that is not there', filter({ password: { eq: 'x' } })],
  ['a field that every object has', filter({ constructor: { eq: 'x' } })],
  ['a test that is not there', filter({ fullName: { regexp: '.*' } })],
  ['a filter that is no object', filter('fullName')],
  ['a deep filter', deepFilter(50)],
  ['a very deep filter', deepFilter(100_000)],
  ['a wide filter', filter({ or: Array.from({ length: 20_000 }, (_, at) => ({ id: { eq: String(at) } })) })],
  ['a deep query', ask(nested(50))],
  ['a query with braces by the thousand', ask('{ a '.repeat(40_000))],
  ['the same field by the thousand', ask(`{ listNarevoUsers { items { ${'id '.repeat(50_000)} } } }`)],
  [
    'fields that are the same in pairs',
    ask(
      `{ ${times(20, () => `getNarevoUser(id: "x") { narevoStorybooks { items { ${times(20, () => 'narevoUser { id }')} } } }`)} }`,
    ),
  ],
  ['aliases by the thousand', ask(`{ ${times(1000, (at) => `a${at}: listNarevoUsers { items { id } }`)} }`)],
  [
    'aliases of one field by the thousand',
    ask(`{ listNarevoUsers { items { ${times(2000, (at) => `a${at}: id`)} } } }`),
  ],
  ['many aliases of a page', ask(`{ listNarevoUsers { ${times(60, (at) => `a${at}: nextToken`)} items { id } } }`)],
  [
    'fragments that double',
    ask(
      `{ getNarevoUser(id: "x") { ...f0 } } ${times(25, (at) => `fragment f${at} on NarevoUser { a: narevoStorybooks { items { narevoUser { ...f${at + 1} } } } b: narevoStorybooks { items { narevoUser { ...f${at + 1} } } } }`)} fragment f25 on NarevoUser { id }`,
    ),
  ],
  [
    'a limit that is a list',
    ask('query ($most: Int) { listNarevoUsers(limit: $most) { items { id } } }', { most: [1] }),
  ],
  [
    'a condition that is a list',
    ask('query ($on: Boolean!) { listNarevoUsers { items { id @include(if: $on) } } }', { on: [true] }),
  ],
  ['a negative limit', ask('{ listNarevoUsers(limit: -1) { items { id } } }')],
  ['a character that cannot be stored', ask('query ($id: ID!) { getNarevoUser(id: $id) { id } }', { id: 'a\0b' })],
  [
    'a name of a file that is a path',
    ask('mutation ($input: CreateMomentMediaInput!) { createMomentMedia(input: $input) { id } }', {
      input: { momentId: 'm', filename: '../../etc/passwd' },
    }),
  ],
  [
    'the whole schema, again and again',
    ask(`{ __schema { types { ${'fields { type { '.repeat(10)} name ${'} } '.repeat(10)} } } }`),
  ],
  [
    'the whole schema under many names',
    ask(`{ __schema { ${times(100, (at) => `a${at}: types { fields { type { name } } }`)} } }`),
  ],
  [
    'a text that is longer than a book',
    ask('mutation ($input: CreateNarevoCommentInput!) { createNarevoComment(input: $input) { id } }', {
      input: { momentId: 'm', userId: 'u', acomment: '<b>'.repeat(600_000) },
    }),
  ],
])('refuses %s, shortly and with little work', async (_, body) => {
  let text = '';
  const work = await workFor(async () => (text = await (await send(body)).text()));
  expect(text).toMatch(/"code":"badInput"/);
  expect(text.length).toBeLessThan(600);
  expect(work).toBeLessThan(3 * usual);
});

it('is not held up by what is nested a million times', async () => {
  const ask = async () => {
    const answers = await Promise.all(Array.from({ length: 10 }, () => send('['.repeat(2_000_000))));
    expect(answers.map(({ status }) => status)).toEqual(Array(10).fill(400));
  };
  expect(await workFor(ask)).toBeLessThan(5 * usual);
});

it('takes no more than it can hold, and goes on', async () => {
  const part = new Uint8Array(1024 * 1024).fill(32);
  let parts = 0;
  const body = new ReadableStream<Uint8Array>({
    pull: (stream) => {
      if (parts++ < 100) stream.enqueue(part);
      else stream.close();
    },
  });
  const all = [send(' '.repeat(100 * 1024 * 1024)), send(body, { duplex: 'half' } as RequestInit)];
  for (const answer of await Promise.allSettled(all))
    // The line may be cut while the client is still sending.
    if (answer.status === 'fulfilled') expect(answer.value.status).toBe(413);
  expect(parts).toBeLessThan(100);
  expect((await fetch(`${server.url}/health`)).status).toBe(200);
});

it('stores what is not Unicode as a mark in its place', async () => {
  const update = 'mutation ($input: UpdateNarevoUserInput!) { updateNarevoUser(input: $input) { aboutMe } }';
  const half = `{"query": ${JSON.stringify(update)}, "variables": {"input": {"id": "${ann.id}", "aboutMe": "half \\ud83d of it"}}}`;
  expect(await (await send(half)).json()).toEqual({ data: { updateNarevoUser: { aboutMe: 'half \ufffd of it' } } });
  const [before, after] = half.split('\\ud83d');
  const bytes = Buffer.concat([Buffer.from(before!), Buffer.from([0xff, 0xfe]), Buffer.from(after!)]);
  expect(await (await send(bytes)).json()).toEqual({
    data: { updateNarevoUser: { aboutMe: 'half \ufffd\ufffd of it' } },
  });
});

it('sends no answer that would fill the memory', async () => {
  await server.db.query(
    `insert into "NarevoStorybook" ("id", "userId", "astate", "created", "description") select 'big' || n, $1, 'private', '', repeat('x', 1000000) from generate_series(1, 80) n`,
    [ann.id],
  );
  const query = `query { NarevoStorybookUser(userId: "${ann.id}") { items { description } } }`;
  // A busy machine may say first that it takes too long.
  await vi.waitFor(async () => expect(await ann.refusal(query)).toBe('tooLarge'));
});

it('keeps no more answers for somebody who does not take them', async () => {
  const body = ask(`{ NarevoStorybookUser(userId: "${ann.id}", limit: 50) { items { description } } }`);
  const headers = { authorization: `Bearer ${ann.token}`, 'content-type': 'application/json' };
  const open = await Promise.all(
    Array.from({ length: 3 }, async () => {
      const question = request(`${server.url}/graphql`, { method: 'POST', headers, agent: false }).end(body);
      await once(question, 'response');
      return question;
    }),
  );
  const status = async () => (await send(ask('{ __typename }'))).status;
  expect(await status()).toBe(429);
  for (const question of open) question.destroy();
  await vi.waitFor(async () => expect(await status()).toBe(200));
});

it('holds no more long requests of one person than there is room for', async () => {
  const long = ask('{ __typename }') + ' '.repeat(1_900_000);
  const headers = { authorization: `Bearer ${ann.token}`, 'content-type': 'application/json' };
  const open = Array.from({ length: 40 }, () => {
    const question = request(`${server.url}/graphql`, {
      method: 'POST',
      headers: { ...headers, 'content-length': long.length },
      agent: false,
    });
    question.on('error', () => undefined).flushHeaders();
    return question;
  });
  await vi.waitFor(async () => expect((await send(long)).status).toBe(429));
  expect((await send(ask('{ __typename }'))).status).toBe(200);
  for (const question of open) question.destroy();
  await vi.waitFor(async () => expect((await send(long)).status).toBe(200));
});
