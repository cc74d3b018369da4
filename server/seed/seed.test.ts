/*
 * Checks the samples on a test server that was started with them, and the two pure functions
 * richText and beginning without it. The tests share one server and one signed-in reader. The last
 * test empties tables and leaves no journals behind, so tests that need the samples have to stand
 * before it.
 */
import { afterAll, beforeAll, expect, it } from 'vitest';

import { sanitizeRichText } from '../../src/richtext/parse.ts';
import { testServer, type Person, type TestServer } from '../testing/index.ts';
import { seed } from './index.ts';
import { allTemplates, beginning, richText } from './samples.ts';

let server: TestServer;
let reader: Person;

beforeAll(async () => {
  server = await testServer({ SEED: 'samples' });
  reader = await server.person('Reader');
});
afterAll(() => server.stop());

const count = async (record: string) =>
  (await server.db.query<{ count: number }>(`select count(*) from "${record}"`))[0]!.count;

it('tells samples that a person could have written: in the past, and in text that the editor keeps', async () => {
  const moments = await server.db.query<{ description: string; date: string }>(
    `select "description", "date" from "NarevoMoment"`,
  );
  expect(moments.length).toBeGreaterThan(80);
  for (const { description, date } of moments) {
    // The text must come back from the sanitizer unchanged, so markup from richText that it would
    // drop or rewrite fails here.
    expect(sanitizeRichText(description)).toBe(description);
    // Both are ISO texts in UTC, which sort as text in the order of time.
    expect(date < new Date().toISOString()).toBe(true);
  }
});

it('offers a choice of templates in each category that has any', () => {
  const templates = Object.values(allTemplates).flatMap(({ categories }) => categories);
  // A template counts once for each category it lists, and more than two means at least three.
  for (const category of new Set(templates))
    expect(templates.filter((other) => other === category).length, category).toBeGreaterThan(2);
});

it('shows visitors the first templates first', async () => {
  const rows = await server.db.query<{ id: string }>(
    `select "id" from "NarevoStorybook" where "astate" = 'public-template' order by "createdAt" desc`,
  );
  // Holds only while seedSamples gives each template an earlier beginning than the one before.
  expect(rows.map(({ id }) => id)).toEqual(Object.keys(allTemplates));
});

it('turns lines into paragraphs and lists', () => {
  expect(richText('Salt & pepper:\n- a < b\n- c\nDone')).toBe(
    '<p>Salt &amp; pepper:</p><ul><li>a &lt; b</li><li>c</li></ul><p>Done</p>',
  );
});

// The moment on day 100 makes the year matter. 8 March 2030 plus 101 days is 17 June, which is
// still to come in March 2030, so the journal moves to 2029; by 30 September it has passed, and
// 2030 stays.
it.each([
  { begins: 10, now: '2030-03-15T03:00:00Z', day: '2030-03-05' },
  { begins: 10, weekday: 0, now: '2030-03-15T03:00:00Z', day: '2030-03-03' },
  { begins: '03-08', now: '2030-03-15T03:00:00Z', day: '2029-03-08' },
  { begins: '03-08', now: '2030-09-30T03:00:00Z', day: '2030-03-08' },
])('begins a journal ($begins, $weekday) on $day', ({ now, day, ...journal }) => {
  const moments = [{ title: '', text: '', day: 100 }];
  expect(beginning({ ...journal, moments }, new Date(now)).toISOString()).toBe(`${day}T08:00:00.000Z`);
});

it('keeps the names of its pictures for itself', async () => {
  const init = { method: 'PUT', body: 'something else' };
  // The name fits the pattern of drawn pictures, and even a signed-in person is refused.
  expect((await reader.fetch('/media/images/sample-waves.jpg', init)).status).toBe(403);
});

it('draws a picture when it is first looked at', async () => {
  const { getNarevoStorybook } = await reader.graphql<{
    getNarevoStorybook: { signedImage: { mediumImage: string; smallImage: string } };
  }>('query ($id: ID!) { getNarevoStorybook(id: $id) { signedImage { mediumImage smallImage } } }', {
    id: 'sample-biscuit',
  });
  const { mediumImage, smallImage } = getNarevoStorybook.signedImage;
  // Both sizes are asked for at once, so they may need the same drawing while it is still being
  // made.
  const answers = await Promise.all([mediumImage, smallImage].map((address) => fetch(address)));
  expect(answers.map((answer) => [answer.status, answer.headers.get('content-type')])).toEqual([
    [200, 'image/webp'],
    [200, 'image/webp'],
  ]);
});

it('fills an empty database once, even if two servers start on it', async () => {
  const records = [
    'NarevoCategory',
    'NarevoParentPermissions',
    'NarevoEbookTheme',
    'NarevoStorybook',
    'NarevoMoment',
    'MomentMedia',
  ];
  const before = await Promise.all(records.map(count));
  // Without this, the comparison below could succeed with empty tables.
  expect(Math.min(...before)).toBeGreaterThan(3);

  for (const record of records) await server.db.query(`delete from "${record}"`);
  await server.db.query(`delete from "NarevoUser"`);
  // This setting decides whether seed fills the database, so it has to go along with the records.
  await server.db.query(`delete from "Setting" where "name" = 'founded'`);
  // Both run at the same time on one database; equal counts show that nothing was put in twice or
  // left out.
  await Promise.all([seed(server.db, { samples: true }), seed(server.db, { samples: true })]);
  expect(await Promise.all(records.map(count))).toEqual(before);

  // With the setting still there, deleted journals stay deleted at the next start.
  await server.db.query(`delete from "NarevoStorybook"`);
  await seed(server.db, { samples: true });
  expect(await count('NarevoStorybook')).toBe(0);
  // Now the setting is gone, and it is the option alone that keeps the journals out.
  await server.db.query(`delete from "Setting" where "name" = 'founded'`);
  await seed(server.db, { samples: false });
  expect(await count('NarevoStorybook')).toBe(0);
});
