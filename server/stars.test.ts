import { afterAll, beforeAll, expect, it } from 'vitest';

import { enter } from './stars.ts';
import { testServer, type Person, type TestServer } from './testing/index.ts';

let server: TestServer;
let ann: Person;

const redeem =
  'mutation ($input: CreateNarevoUserRedeemInput!) { createNarevoUserRedeem(input: $input) { id redeemedStars } }';
const theme = (id: string, more = {}) => ({
  input: { userId: ann.id, eBookThemeId: id, rewardId: id, redeemedStars: 0, ...more },
});

const balance = async () => {
  const { NarevoRewardBalanceByUser } = await ann.graphql(
    `{ NarevoRewardBalanceByUser(userId: "${ann.id}") { items { starBalance } } }`,
  );
  return NarevoRewardBalanceByUser as unknown;
};
const stars = (starBalance: number) => ({ items: [{ starBalance }] });

beforeAll(async () => {
  server = await testServer();
  ann = await server.person('Ann');
  await server.db.query(
    `insert into "NarevoEbookTheme" ("id", "ebookCategoryId", "starsRequiredToRedeem") values ('sea', 'c', 20), ('sky', 'c', 20), ('gold', 'c', 500)`,
  );
  await server.db.query(
    `insert into "NarevoReward" ("id", "country", "starsRequiredToRedeem") values ('mug', 'Portugal', 3)`,
  );
  await server.db.transaction((tx) => enter(tx, ann.id, 30, 'gift', 'welcome'));
});
afterAll(() => server.stop());

it('come from the ledger, never from a request', async () => {
  const set =
    'mutation ($input: UpdateNarevoUserRewardBalanceInput!) { updateNarevoUserRewardBalance(input: $input) { starBalance } }';
  expect(await ann.graphql(set, { input: { id: ann.id, starBalance: 1000 } })).toEqual({
    updateNarevoUserRewardBalance: { starBalance: 30 },
  });
  await server.db.transaction((tx) => enter(tx, ann.id, 30, 'gift', 'welcome'));
  expect(await balance()).toEqual(stars(30));
});

it('are spent once, whatever comes at once', async () => {
  const codes = await Promise.all(['sea', 'sky', 'sea', 'sky', 'sea'].map((id) => ann.refusal(redeem, theme(id))));
  expect([...new Set(codes)].sort()).toEqual(['', 'notEnoughStars']);
  expect(await balance()).toEqual(stars(10));
  const bought = await server.db.query('select "redeemedStars" from "NarevoUserRedeem"');
  expect(bought).toEqual([{ redeemedStars: 20 }]);
});

it('are charged once for a gift that is asked for twice with one id, and again for another', async () => {
  const mug = (id: string) =>
    ann.graphql(redeem, { input: { id, userId: ann.id, rewardId: 'mug', recipientEmail: 'bo@example.com' } });
  expect(await mug('first')).toEqual({ createNarevoUserRedeem: { id: 'first', redeemedStars: 3 } });
  await mug('first');
  expect(await balance()).toEqual(stars(7));
  await mug('second');
  for (const recipientEmail of [null, '', 'bo', 'bo@example', 'a..b@example.com'])
    expect(await ann.refusal(redeem, { input: { userId: ann.id, rewardId: 'mug', recipientEmail } })).toBe('badInput');
  expect(await balance()).toEqual(stars(4));
});

it('do not buy what is too dear, unknown or for somebody else', async () => {
  expect(await ann.refusal(redeem, theme('gold'))).toBe('notEnoughStars');
  expect(await ann.refusal(redeem, theme('nothing'))).toBe('badInput');
  // Paid for the one, and the other had for nothing.
  for (const more of [{ storybookId: 'j' }, { storybookId: 'sea' }, { rewardId: 'mug' }])
    expect(await ann.refusal(redeem, theme('sea', more))).toBe('badInput');
  const gift = { userId: ann.id, storybookId: 'mug', rewardId: 'mug' };
  expect(await ann.refusal(redeem, { input: gift })).toBe('badInput');
  expect(
    await ann.refusal(
      redeem,
      theme('sea', { userId: 'bob', eBookThemeId: null, rewardId: 'mug', recipientEmail: 'bob@example.com' }),
    ),
  ).toBe('notAllowed');
  for (const recipientEmail of [null, '', 'bo', 'bo@example', 'a..b@example.com'])
    expect(await ann.refusal(redeem, { input: { userId: ann.id, rewardId: 'mug', recipientEmail } })).toBe('badInput');
  expect(await balance()).toEqual(stars(4));
});
