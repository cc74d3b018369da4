import { afterAll, beforeAll, expect, it } from 'vitest';

import type { PromptDocument } from '../../schema/assistant.ts';
import { enter } from '../stars.ts';
import { testServer, type Person, type TestServer } from '../testing/index.ts';

let server: TestServer;
let ann: Person;
let bea: Person;
const storybookId = 'garden';

const create = `mutation ($input: CreateNarevoChatGPTResponseInput!) { createNarevoChatGPTResponse(input: $input) { storybookId } }`;
const update = `mutation ($input: UpdateNarevoChatGPTResponseInput!) { updateNarevoChatGPTResponse(input: $input) { responseStatus } }`;
const read = async () => {
  const { getNarevoChatGPTResponse: record } = await ann.graphql<{
    getNarevoChatGPTResponse: { responseStatus: string; chatGptResponse: string; language: string; title: string };
  }>(`{ getNarevoChatGPTResponse(storybookId: "${storybookId}") { responseStatus chatGptResponse language title } }`);
  return { ...record, ...(JSON.parse(record.chatGptResponse ?? '{}') as Partial<PromptDocument>) };
};
const balance = async () => {
  const [row] = await server.db.query<{ stars: number }>(
    'select "starBalance" as stars from "NarevoUserRewardBalance" where "userId" = $1',
    [ann.id],
  );
  return row!.stars;
};
const again = { input: { storybookId, responseStatus: 'initiated' } };

beforeAll(async () => {
  server = await testServer();
  [ann, bea] = [await server.person('Ann'), await server.person('Bea')];
  await ann.graphql(`mutation ($input: UpdateNarevoUserInput!) { updateNarevoUser(input: $input) { id } }`, {
    input: { id: ann.id, languageCodeId: 'fr' },
  });
  await ann.graphql(`mutation ($input: CreateNarevoStorybookInput!) { createNarevoStorybook(input: $input) { id } }`, {
    input: { id: storybookId, userId: ann.id, astate: 'public', name: 'Notre jardin', description: 'Dix mètres.' },
  });
  await server.db.transaction((tx) => enter(tx, ann.id, 3, 'gift', 'test'));
});
afterAll(() => server.stop());

it('are written by the server alone, in the language of the account, for the owner who asks', async () => {
  expect(await bea.refusal(create, { input: { storybookId } })).toBe('notAllowed');
  const forged = JSON.stringify({ content: [{ id: 'x', title: 'Mine', description: 'All mine' }] });
  await ann.graphql(create, {
    input: { storybookId, title: 'Other', language: 'he', responseStatus: 'finished', chatGptResponse: forged },
  });
  await expect.poll(async () => (await read()).responseStatus).toBe('finished');
  const { title, language, content } = await read();
  expect([title, language, content?.length]).toEqual(['Notre jardin', 'fr', 4]);
  expect(content![0]!.description).toContain('Dix mètres.');

  // Another device asks at the same time: its owner gets those that are there.
  await ann.graphql(create, { input: { storybookId } });
  expect(await read()).toMatchObject({ responseStatus: 'finished', content });

  const rewritten = { storybookId, responseStatus: 'finished', chatGptResponse: forged };
  expect(await bea.refusal(update, { input: rewritten })).toBe('notAllowed');
  await ann.graphql(update, { input: rewritten });
  await ann.graphql(update, { input: { storybookId, chatGptResponse: '{"content":[null]}' } });
  expect(await read()).toMatchObject({ responseStatus: 'update', content });
});

it('are added once their moment exists, and put aside one by one', async () => {
  const [first, second, ...others] = (await read()).content!;
  const mark = (marks: object[]) =>
    ann.graphql(update, {
      input: { storybookId, responseStatus: 'update', chatGptResponse: JSON.stringify({ content: marks }) },
    });
  await mark([{ id: first!.id, isAdded: true, momentId: 'nowhere' }]);
  expect((await read()).content![0]).toEqual(first);
  await ann.graphql(`mutation ($input: CreateNarevoMomentInput!) { createNarevoMoment(input: $input) { id } }`, {
    input: { id: first!.id, userId: ann.id, storybookId, title: first!.title },
  });
  await mark([{ id: second!.id, isSkipped: true }]);
  expect((await read()).content).toEqual([
    { ...first, isAdded: true, momentId: first!.id },
    { ...second, isSkipped: true },
    ...others,
  ]);
});

it('cost two stars when there were some before, once however often one presses', async () => {
  const before = (await read()).content!;
  const had = await balance();
  await Promise.all([ann.graphql(update, again), ann.graphql(update, again)]);
  await expect.poll(async () => (await read()).responseStatus).toBe('finished-regenerate');
  expect(await balance()).toBe(had - 2);
  const titles = before.map(({ title }) => title);
  expect((await read()).content!.filter(({ title }) => titles.includes(title))).toEqual([]);
  expect(await ann.refusal(update, again)).toBe(had - 2 < 2 ? 'notEnoughStars' : '');
});

it('never come a second time, and cost nothing once there are no others', async () => {
  await server.db.transaction((tx) => enter(tx, ann.id, 20, 'gift', 'more'));
  const seen = new Set((await read()).earlier);
  for (;;) {
    const { content, exhausted } = await read();
    if (exhausted) break;
    const fresh = content!.filter(({ title }) => !seen.has(title));
    expect(fresh).toEqual(content);
    for (const { title } of fresh) seen.add(title);
    await ann.graphql(update, again);
    await expect.poll(async () => (await read()).responseStatus).toMatch(/regenerate$/);
  }
  expect(seen.size).toBeGreaterThan(8);
  const had = await balance();
  await ann.graphql(update, again);
  await expect.poll(async () => (await read()).responseStatus).toBe('error-regenerate');
  await expect.poll(balance).toBe(had);
});
