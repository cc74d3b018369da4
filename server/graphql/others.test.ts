import { afterAll, beforeAll, expect, it } from 'vitest';

import { journalQueries } from '../../src/graphql/queries/journals.ts';
import { testServer, type Person, type TestServer } from '../testing/index.ts';
import { storeRow } from '../testing/rows.ts';
import { roomForOthers } from './compile.ts';

/** Whatever strangers write below a public journal, it opens, and its owner gets at all of it. */

const moments = 5;
/** Together with those of the other moments, more than an answer can hold. */
const comments = 1200;

let server: TestServer;
let ann: Person;
beforeAll(async () => {
  server = await testServer();
  ann = await server.person('Ann');
  const eve = await server.person('Eve');
  await storeRow(server.db, 'NarevoStorybook', { id: 'open', userId: ann.id, astate: 'public', name: 'Open' });
  for (let at = 0; at < moments; at++)
    await storeRow(server.db, 'NarevoMoment', { id: `m${at}`, userId: ann.id, storybookId: 'open', title: 'A day' });
  await server.db.query(
    `insert into "NarevoComment" ("id", "_author", "userId", "momentId", "created", "submitDate", "acomment")
     select 'c' || m || '-' || n, $1, $1, 'm' || m, lpad(n::text, 5, '0'), lpad(n::text, 5, '0'), repeat('字', 5000)
     from generate_series(0, ${moments - 1}) m, generate_series(1, ${comments}) n`,
    [eve.id],
  );
});
afterAll(() => server.stop());

interface Page<Item> {
  items: Item[];
  nextToken: string | null;
}
type Comments = Page<{ id: string; may: { delete: boolean } }>;

it('the page of its moments comes with some of the comments, and says that there are more', async () => {
  const answer = await ann.graphql<{ momentsOfStory: Page<{ id: string; comments: Comments }> }>(
    String(journalQueries.momentsOfStory),
    { storybookId: 'open', limit: moments },
  );
  const { items } = answer.momentsOfStory;
  expect(items).toHaveLength(moments);
  for (const moment of items) {
    expect(moment.comments.items.length).toBeGreaterThan(30);
    expect(moment.comments.nextToken).toEqual(expect.any(String));
  }
  expect(JSON.stringify(answer).length).toBeLessThan(6 * 1024 * 1024);
});

it('nobody makes more room for them than there is', async () => {
  const query = '{ getNarevoMoment(id: "m1") { comments(limit: 300) { items { id } } } }';
  const count = async (variables: object) =>
    (await ann.graphql<{ getNarevoMoment: { comments: Comments } }>(query, variables)).getNarevoMoment.comments.items
      .length;
  expect(await count({ [roomForOthers]: 100 })).toBe(300);
});

it('a visitor without an account reads it', async () => {
  const answer = await fetch(`${server.url}/public/storybooks?type=storybook-public&sid=open`);
  expect(answer.status).toBe(200);
  expect(await answer.json()).toMatchObject({
    narevoMoments: {
      items: Array(moments).fill({ title: 'A day', comments: { nextToken: expect.any(String) as string } }),
    },
  });
});

it('a few comments below each of many moments make it no longer than a phone can read', async () => {
  await storeRow(server.db, 'NarevoStorybook', { id: 'long', userId: ann.id, astate: 'public', name: 'Long' });
  await server.db.query(
    `insert into "NarevoMoment" ("id", "_author", "userId", "storybookId", "title")
     select 'l' || m, $1, $1, 'long', 'A day' from generate_series(1, 60) m`,
    [ann.id],
  );
  await server.db.query(
    `insert into "NarevoComment" ("id", "_author", "userId", "momentId", "created", "submitDate", "acomment")
     select 'l' || m || '-' || n, $1, $1, 'l' || m, lpad(n::text, 5, '0'), lpad(n::text, 5, '0'), repeat('x', 5000)
     from generate_series(1, 60) m, generate_series(1, 100) n`,
    [ann.id],
  );
  const answer = await fetch(`${server.url}/public/storybooks?type=storybook-public&sid=long`);
  const text = await answer.text();
  expect(text.length).toBeLessThan(2_000_000);
  const { narevoMoments: found } = JSON.parse(text) as { narevoMoments: Page<{ comments: Comments }> };
  expect(found.items).toHaveLength(60);
  for (const { comments } of found.items) expect(comments.items.length).toBeGreaterThan(1);
});

it('its owner changes a moment, whatever the app reads of it afterwards', async () => {
  const all = 'comments(limit: 50000) { items { id acomment } nextToken }';
  const again = Array.from({ length: 5 }, (_, at) => `c${at}: ${all}`).join(' ');
  const { updateNarevoMoment: changed } = await ann.graphql(
    `mutation { updateNarevoMoment(input: { id: "m0", title: "Another day" }) { title ${again} } }`,
  );
  expect(changed).toMatchObject({ title: 'Another day', c4: { nextToken: expect.any(String) as string } });
});

it.each([
  ['ASC', 'c1-1'],
  ['DESC', `c1-${comments}`],
])('where there is no room for any comment, the token leads to all of them: %s', async (direction, first) => {
  const many = Array.from(
    { length: 15 },
    (_, at) => `c${at}: comments(limit: 2000, sortDirection: ${direction}) { items { acomment } nextToken }`,
  );
  const { getNarevoStorybook: journal } = await ann.graphql<{
    getNarevoStorybook: { narevoMoments: { items: { id: string; c0: Comments }[] } };
  }>(`{ getNarevoStorybook(id: "open") { narevoMoments { items { id ${many.join(' ')} } } } }`);
  const { c0 } = journal.narevoMoments.items.find(({ id }) => id === 'm1')!;
  expect(c0.items).toEqual([]);
  const { getNarevoMoment: moment } = await ann.graphql<{ getNarevoMoment: { comments: Comments } }>(
    `query ($nextToken: String) { getNarevoMoment(id: "m1") {
      comments(limit: 2, sortDirection: ${direction}, nextToken: $nextToken) { items { id } } } }`,
    { nextToken: c0.nextToken },
  );
  expect(moment.comments.items[0]).toEqual({ id: first });
});

it.each([100, 50_000])('all comments are read page by page, of up to %i, and can be deleted', async (limit) => {
  // More than an answer can hold, where all of them are asked for at once.
  const words = Array.from({ length: 5 }, (_, at) => `a${at}: acomment`).join(' ');
  const seen = new Set<string>();
  let nextToken: string | null = null;
  let pages = 0;
  do {
    const answer: { list: Comments } = await ann.graphql(
      `query ($limit: Int, $nextToken: String) { list: NarevoCommentByMoment(momentId: "m1", sortDirection: DESC, limit: $limit, nextToken: $nextToken) {
        items { id may { delete } ${words} } nextToken } }`,
      { limit, nextToken },
    );
    for (const { id, may } of answer.list.items) if (may.delete) seen.add(id);
    ({ nextToken } = answer.list);
    pages++;
  } while (nextToken);
  expect(seen.size).toBe(comments);
  expect(pages).toBeGreaterThan(1);
  const [last] = seen;
  expect(await ann.refusal(`mutation { deleteNarevoComment(input: { id: "${last}" }) { id } }`)).toBe('');
  await server.db.query('update "NarevoComment" set "_deleted" = null where "id" = $1', [last]);
});
