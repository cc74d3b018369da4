/*
 * Enters stars of several kinds for one person and checks the sums that GET /v1/stars tells for
 * them.
 */
import { expect, it } from 'vitest';

import { enter, giveBack } from '../stars.ts';
import { testServer } from '../testing/index.ts';

it('tells day by day what the assistant took, without what was given back', async () => {
  await using server = { ...(await testServer()), [Symbol.asyncDispose]: () => server.stop() };
  const ann = await server.person('Ann');
  await server.db.transaction(async (tx) => {
    await enter(tx, ann.id, 5, 'welcome', 'bea');
    await enter(tx, ann.id, -1, 'suggestion', 'one');
    await enter(tx, ann.id, -1, 'suggestion', 'two');
    await enter(tx, ann.id, -2, 'prompts', 'lost');
    await giveBack(tx, ann.id, 'prompts', 'lost');
    await enter(tx, ann.id, -1, 'redeem', 'book');
  });
  const days = (await (await ann.fetch('/v1/stars')).json()) as { reason: string; stars: number }[];
  // Two suggestions of -1 make -2. The prompts come to -2 + 2 = 0 and are left out, as is
  // "redeem", a reason that the route does not tell.
  expect(days.map(({ reason, stars }) => `${reason} ${stars}`).sort()).toEqual(['suggestion -2', 'welcome 5']);
});
