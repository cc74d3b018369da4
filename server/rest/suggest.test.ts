/*
 * Asks a test server for suggestions as one person and checks the words that stream back and the
 * stars they cost. All tests share her and her balance, so each first sets the stars or the age of
 * the server that it depends on. Before each test the server is made 31 days old, which is past
 * the free days. Her hourly limit of suggestions also spans the whole file. Balances are compared
 * after the answers have been read to their end, as stars are taken in advance and may be given
 * back.
 */
import { afterAll, beforeAll, beforeEach, expect, it, vi } from 'vitest';

import { advance, enter } from '../stars.ts';
import { testServer, type Person, type TestServer } from '../testing/index.ts';

let server: TestServer;
let ann: Person;

/** The server has been there for so many days. */
const founded = (days: number) =>
  server.db.query(`update "Setting" set "value" = $1 where "name" = 'founded'`, [
    new Date(Date.now() - days * 86_400_000).toISOString(),
  ]);
const balance = async () => {
  const [row] = await server.db.query<{ stars: number }>(
    'select "starBalance" as stars from "NarevoUserRewardBalance" where "userId" = $1',
    [ann.id],
  );
  return row!.stars;
};
/** Leaves exactly so many stars. */
const leave = async (stars: number) => {
  // May be negative: to get from 4 stars to 1, an entry of -3 is made. The random name sets each
  // gift apart.
  const rest = stars - (await balance());
  await server.db.transaction((tx) => enter(tx, ann.id, rest, 'gift', String(Math.random())));
};
const suggest = (body: object = {}, init: RequestInit = {}) =>
  ann.fetch('/v1/suggest', {
    method: 'POST',
    body: JSON.stringify({ type: 'title', message: 'Breakfast on the roof', ...body }),
    ...init,
  });

beforeAll(async () => {
  server = await testServer();
  ann = await server.person('Ann');
});
beforeEach(() => founded(31));
afterAll(() => server.stop());

it('is written in the tone that was chosen, word by word', async () => {
  await leave(1);
  const text = await (await suggest({ tone: 'Excited' })).text();
  // Each event ends with an empty line, so the split leaves one event per item and an empty last
  // one, which is dropped.
  const words = text.split('\n\n').filter(Boolean);
  // Also takes the end mark off, so that only pieces with content are joined below.
  expect(words.pop()).toBe('data: [DONE]');
  expect(words.length).toBeGreaterThan(3);
  expect(words.map((line) => /"content":"(.*)"/.exec(line)?.[1]).join('')).toBe('Breakfast on the roof: what a day!');
  expect(await balance()).toBe(0);
});

it('has no long gaps, which would take long to look through', async () => {
  await founded(1);
  const text = await (await suggest({ type: 'description', message: `We ate${' '.repeat(9000)}outside.` })).text();
  expect(
    text
      .match(/"content":"[^"]*/g)
      ?.join('')
      .replaceAll('"content":"', ''),
  ).toMatch(/^We ate outside\./);
});

it('is charged exactly as often as the stars last, however many ask at once', async () => {
  await leave(3);
  // Without a key each press gets a random name and counts for itself. At one star each, 3 are
  // paid for and the other 47 refused.
  const answers = await Promise.all(Array.from({ length: 50 }, () => suggest()));
  const codes = await Promise.all(
    answers.map(async (answer) => [answer.status, (await answer.text()).includes('[DONE]')]),
  );
  expect(codes.filter(([status, whole]) => status === 200 && whole)).toHaveLength(3);
  expect(codes.filter(([status]) => status === 402)).toHaveLength(47);
  expect(await balance()).toBe(0);
});

it('costs once when a press comes twice', async () => {
  await leave(5);
  const press = { headers: { 'idempotency-key': 'press' } };
  const answers = await Promise.all([suggest({}, press), suggest({}, press)]);
  // Sorted, because either press may come first. The other finds the same name still being
  // written.
  expect(answers.map(({ status }) => status).sort()).toEqual([200, 429]);
  await Promise.all(answers.map((answer) => answer.text()));
  expect(await balance()).toBe(4);
});

it('whoever has read the first words has paid, and gets all of them once more when the line broke', async () => {
  await leave(2);
  const left = new AbortController();
  // Long enough that the writer is still busy when the reader leaves after the first piece.
  const wish = { type: 'description', message: 'The word is in it. '.repeat(100) };
  const press = { headers: { 'idempotency-key': 'broken' } };
  const answer = await suggest(wish, { ...press, signal: left.signal });
  // Once a piece has been written the words are owed, so the server writes on to the end after the
  // line breaks and keeps the text.
  await answer.body!.getReader().read();
  left.abort();
  // Until the last word is written, there is nothing to be had.
  const again = await vi.waitFor(async () => {
    // The expectation throws for any status but 200, which makes waitFor ask again. The balance
    // below, 2 - 1 = 1, shows that this second answer cost nothing.
    const { status, body } = await suggest(wish, press);
    expect(status).toBe(200);
    return new Response(body).text();
  });
  expect(again.match(/The word is in it\./g)!.length).toBeGreaterThan(90);
  expect(again).toContain('[DONE]');
  expect(await balance()).toBe(1);
});

it('costs nothing that a server left unfinished', async () => {
  await leave(1);
  // Takes the star as the route would, but no answer follows. The name is put together as the
  // route does it, person, space and key, so that the last request here meets it again.
  await server.db.transaction((tx) => advance(tx, ann.id, 1, 'suggestion', `${ann.id} lost`));
  expect(await balance()).toBe(0);
  // Brings the job that gives stars back forward to now; the notification then wakes whoever waits
  // for jobs.
  await server.db.query(`update "Job" set "due" = now() where "kind" = 'giveBack'`);
  await server.db.query(`select pg_notify('jobs', 'giveBack')`);
  await expect.poll(balance).toBe(1);
  expect((await suggest({}, { headers: { 'idempotency-key': 'lost' } })).status).toBe(410);
});

it('is free in the first 30 days', async () => {
  await leave(0);
  await founded(29);
  expect((await suggest()).status).toBe(200);
  await founded(31);
  const refused = await suggest();
  expect([refused.status, await refused.json()]).toMatchObject([402, { code: 'notEnoughStars' }]);
});

it('sells no words twice, adds none in a language that it does not know, and cuts no long text', async () => {
  await leave(5);
  const said = async (body: object) => {
    const text = await (await suggest(body)).text();
    return { words: Array.from(text.matchAll(/"content":"([^"]*)"/g), ([, piece]) => piece).join(''), text };
  };
  const message = 'We went to the lake.';
  const first = await said({ type: 'description', message });
  // The last dot stands for any character: something new must follow the text that was sent.
  expect(first.words).toMatch(/^We went to the lake\. ./);
  const again = await said({ type: 'description', message, before: [first.words] });
  expect(again).toMatchObject({ words: '', text: expect.stringContaining('Nothing new') as string });
  const other = await said({ type: 'description', message: 'Jana tulienda ziwani na maji yalikuwa baridi sana.' });
  expect(other).toMatchObject({ words: '', text: expect.stringContaining('this language') as string });
  // 24,999 characters after trimming. It is refused before any star is taken.
  expect((await suggest({ type: 'description', message: 'word '.repeat(5000) })).status).toBe(400);
  // Only the first answer is paid for, 5 - 1 = 4: the two without words gave their star back.
  expect(await balance()).toBe(4);
});
