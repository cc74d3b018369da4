import { afterAll, beforeAll, expect, it } from 'vitest';

import { testServer, type Person, type TestServer } from '../testing/index.ts';

let server: TestServer;
let maker: Person;
let reader: Person;

beforeAll(async () => {
  server = await testServer();
  [maker, reader] = [await server.person('Maker'), await server.person('Reader')];
  await server.db.query(
    `insert into "NarevoUserConfig" ("userId", "id", "userRole") values ($1, $1, 'template_creator')`,
    [maker.id],
  );
  for (const [id, astate] of Object.entries({ open: 'public-template', closed: 'private-template', book: 'public' }))
    await create(maker, 'NarevoStorybook', { id, astate, name: id, userId: maker.id, filename: 'tea.jpg' });
  await create(maker, 'NarevoStorybookcategory', { storybookId: 'open', categoryId: 'narevocategory-8' });
  for (const [day, title] of ['Arriving', 'Going home'].entries())
    await create(maker, 'NarevoMoment', {
      id: `m${day}`,
      title,
      storybookId: 'open',
      userId: maker.id,
      date: new Date(Date.UTC(2026, 1, 1 + day)).toISOString(),
    });
  await create(maker, 'MomentMedia', { momentId: 'm1', filename: 'sea.jpg', mediatype: 'image' });
});
afterAll(() => server.stop());

const create = (person: Person, record: string, input: object) =>
  person.graphql(`mutation ($input: Create${record}Input!) { create${record}(input: $input) { id } }`, { input });

const copy = (body: object) =>
  reader.fetch('/v1/copy', {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify(body),
  });

it('makes a journal of a template that belongs to whoever asked, once', async () => {
  const request = { story: 'open', user: reader.id, storyUpdatedData: { id: 'mine', name: 'My trip' } };
  for (const _ of [1, 2]) expect(await (await copy(request)).json()).toEqual({ story: { id: 'mine' } });
  const mine = await reader.graphql(`{ getNarevoStorybook(id: "mine") {
    name astate privateStateType isCreatedFromTemplate filename userId
    narevoStorybookcategories { items { categoryId } }
    narevoMoments { items { title userId media { items { filename } } } } } }`);
  expect(mine).toEqual({
    getNarevoStorybook: {
      name: 'My trip',
      astate: 'private',
      privateStateType: 'private_onlyme',
      isCreatedFromTemplate: true,
      filename: 'tea.jpg',
      userId: reader.id,
      narevoStorybookcategories: { items: [{ categoryId: 'narevocategory-8' }] },
      narevoMoments: {
        items: [
          { title: 'Arriving', userId: reader.id, media: { items: [] } },
          { title: 'Going home', userId: reader.id, media: { items: [{ filename: 'sea.jpg' }] } },
        ],
      },
    },
  });
});

it.each([
  ['a template that is not public', { story: 'closed' }, 404],
  ['a journal that is no template', { story: 'book' }, 404],
  ['somebody else', { story: 'open', user: 'other' }, 403],
  ['nothing', {}, 400],
])('copies nothing for %s', async (_, body, status) => {
  expect((await copy(body)).status).toBe(status);
});
