import { afterAll, beforeAll, expect, it } from 'vitest';

import { testServer, type TestServer } from '../testing/index.ts';
import { fillLarge, large } from './large.ts';

let server: TestServer;

beforeAll(async () => {
  server = await testServer();
});
afterAll(() => server.stop());

it('makes the known journals that measurements read, and counts every journal right', async () => {
  const reader = await server.person('Reader');
  await server.db.query(`update "NarevoUser" set "email" = $2 where "id" = $1`, [reader.id, large.email]);
  await server.db.transaction(fillLarge);

  interface Items {
    items: { media?: Items; likes?: Items; comments?: Items; narevoUser?: object }[];
  }
  const { short, long } = await reader.graphql<Record<'short' | 'long', { narevoMoments: Items }>>(
    `query ($short: ID!, $long: ID!) {
      short: getNarevoStorybook(id: $short) { narevoMoments { items {
        narevoUser { fullName } media { items { id } } likes { items { id } } comments { items { id } } } } }
      long: getNarevoStorybook(id: $long) { narevoMoments(limit: 5000) { items { id } } }
    }`,
    { short: large.journal, long: large.longJournal },
  );
  expect(long.narevoMoments.items).toHaveLength(2000);
  expect(short.narevoMoments.items).toHaveLength(25);
  for (const { narevoUser, media, likes, comments } of short.narevoMoments.items) {
    expect(narevoUser).toBeTruthy();
    expect([media, likes, comments].map((list) => list!.items.length)).toEqual([2, 10, 4]);
  }

  const [totals] = await server.db.query(
    `select count(*) as journals, sum("numberActiveMoments") as moments, count(*) filter (where "numberActiveMoments" <>
       (select count(*) from "NarevoMoment" m where m."storybookId" = s."id")) as wrong from "NarevoStorybook" s`,
  );
  expect(totals).toEqual({ journals: 2000, moments: '50000', wrong: 0 });
});
