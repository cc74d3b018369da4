import sharp from 'sharp';
import { afterAll, beforeAll, expect, it } from 'vitest';

import { selectedFinal } from '../../schema/assistant.ts';
import { testServer, type Person, type TestServer } from '../testing/index.ts';

let server: TestServer;
let ann: Person;

beforeAll(async () => {
  server = await testServer();
  ann = await server.person('Ann');
});
afterAll(() => server.stop());

const assistant = { role: 'assistant', content: 'What is the title of your journal?' };
const say = (...words: string[]) =>
  ann.fetch('/v1/assist', {
    method: 'POST',
    body: JSON.stringify({ messages: [assistant, ...words.map((content) => ({ role: 'user', content }))] }),
  });
const answerTo = async (...words: string[]) => {
  const { data } = (await (await say(...words)).json()) as { data: { success: boolean; data: string } };
  const [text, options] = data.data.split(' options:');
  return { text, options: JSON.parse(options ?? '[]') as object[] };
};

it('leads from a title to a description and a cover', async () => {
  const titles = await answerTo('our first garden');
  expect(titles.options).toContainEqual({ title: 'Our first garden, day by day' });

  expect((await answerTo('I’d like to write about our first garden.')).options).toEqual(titles.options);

  const chosen = ['our first garden', selectedFinal('title', 'Peas and patience')];
  const { options } = await answerTo(...chosen);
  expect(Object.keys(options[0]!)).toEqual(['description']);
  expect(JSON.stringify(options)).toContain('Peas and patience');

  const described = [...chosen, selectedFinal('description', 'Ten metres of garden.')];
  const lines = (await (await say(...described)).text()).split('\n\n').filter(Boolean);
  expect(lines.pop()).toBe('data: [DONE]');
  const cover = Buffer.from(lines.map((line) => line.replace('data: ', '')).join(''), 'base64');
  expect((await sharp(cover).metadata()).format).toBe('jpeg');

  expect((await answerTo(...described, 'And now?')).options).toEqual([]);
});

it('refuses what is no conversation', async () => {
  expect((await ann.fetch('/v1/assist', { method: 'POST', body: '{"messages":[]}' })).status).toBe(400);
  expect((await fetch(`${server.url}/v1/assist`, { method: 'POST', body: '{}' })).status).toBe(401);
});
