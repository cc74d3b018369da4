import { randomUUID } from 'node:crypto';

import { afterAll, beforeAll, expect, it } from 'vitest';

import type { RecordName } from '../../schema/index.ts';
import { testServer, type Person, type TestServer } from '../testing/index.ts';
import { refusalOf, storeRow, type Row } from '../testing/rows.ts';

let server: TestServer;
const people = {} as Record<'owner' | 'editor' | 'reader' | 'member' | 'outsider', Person>;
const store = (record: RecordName, row: Row) => storeRow(server.db, record, row);

beforeAll(async () => {
  server = await testServer();
  for (const who of ['owner', 'editor', 'reader', 'member', 'outsider'] as const)
    people[who] = await server.person(who);
  await store('NarevoTeam', { id: 'team', createdByUserId: people.owner.id, enabledSubGroups: true });
  await store('NarevoTeam', { id: 'foreign', createdByUserId: people.outsider.id });
  await store('NarevoGroups', { id: 'garden', groupName: 'Garden', narevoTeamId: 'team' });
  for (const who of ['member', 'editor'] as const)
    await store('NarevoParentTeams', { teamId: 'team', parentId: people[who].id });
});
afterAll(() => server.stop());

async function journal(moments = 3): Promise<string> {
  const id = randomUUID();
  const shared = { storybookId: id, shareFromUserID: people.owner.id };
  await store('NarevoStorybook', {
    id,
    userId: people.owner.id,
    name: 'Our $& garden',
    astate: 'private',
    privateStateType: 'private_friends',
  });
  await store('NarevoStorybookcategory', { storybookId: id, categoryId: 'narevocategory-8' });
  for (const [who, permission] of [
    ['editor', 'edit_storybook'],
    ['reader', 'read_storybook'],
  ] as const)
    await store('NarevoStorybookSharesAndInvites', { ...shared, shareToUserID: people[who].id, permission });
  for (let at = 0; at < moments; at++) {
    const author = (['owner', 'member', 'outsider'] as const)[at % 3]!;
    const date = `2026-01-01T10:00:${String(at % 60).padStart(2, '0')}.000Z`;
    await store('NarevoMoment', {
      id: `${id}-${at}`,
      storybookId: id,
      userId: people[author].id,
      title: `${author} ${at}`,
      date,
    });
    await store('MomentMedia', { momentId: `${id}-${at}`, filename: `${author}.jpg`, mediatype: 'image' });
  }
  return id;
}

const ask = (by: Person, body: object) =>
  by.fetch('/v1/teamcopies', {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify(body),
  });
interface Read {
  journal: object;
  moments: { items: object[] };
}
const read = (by: Person, id: string) =>
  by.graphql<Read>(
    `{ journal: getNarevoStorybook(id: "${id}") { name astate deleteFlag numberActiveMoments narevoStorybookcategories { items { categoryId } } }
       moments: momentsOfStory(storybookId: "${id}") { items { title userId date media { items { filename } } } } }`,
  );

it('moves a journal with all that people of the team have written, and leaves the rest in the bin', async () => {
  const story = await journal();
  const staying = await ask(people.owner, { story, teamId: 'team' });
  expect(await staying.json()).toEqual({ staying: ['outsider'] });
  const id = randomUUID();
  const move = { id, story, teamId: 'team', groupId: 'garden' };
  expect((await ask(people.owner, move)).status).toBe(200);
  // The answer was lost.
  expect(await (await ask(people.owner, move)).json()).toEqual({ id });
  const moved = await read(people.owner, id);
  expect(moved.journal).toMatchObject({
    name: 'Our $& garden',
    astate: 'team',
    numberActiveMoments: 2,
    narevoStorybookcategories: { items: [{ categoryId: 'narevocategory-8' }] },
  });
  expect(moved.moments.items).toHaveLength(2);
  expect(moved.moments.items).toContainEqual({
    title: 'member 1',
    userId: people.member.id,
    date: '2026-01-01T10:00:01.000Z',
    media: { items: [{ filename: 'member.jpg' }] },
  });
  expect((await read(people.owner, story)).journal).toMatchObject({ deleteFlag: true, numberActiveMoments: 3 });
  const [link] = await server.db.query('select "groupId" from "NarevoTeamStorybooks" where "storybookId" = $1', [id]);
  expect(link).toEqual({ groupId: 'garden' });
});

it('is for the owner; editors may copy, to teams that they write for', async () => {
  const story = await journal();
  const attempt = async (by: Person, more: object) => {
    const id = randomUUID();
    const { status } = await ask(by, { id, story, teamId: 'team', ...more });
    const made = await server.db.query('select 1 from "NarevoStorybook" where "id" = $1', [id]);
    expect(made.length).toBe(status === 200 ? 1 : 0);
    return status;
  };
  expect(await attempt(people.editor, {})).toBe(403);
  expect(await attempt(people.reader, { keepCopy: true })).toBe(403);
  expect(await attempt(people.outsider, { keepCopy: true })).toBe(403);
  expect(await attempt(people.owner, { teamId: 'foreign' })).toBe(403);
  expect(await attempt(people.editor, { keepCopy: true })).toBe(200);
  expect((await read(people.owner, story)).journal).toMatchObject({ deleteFlag: null });
  const copies = await server.db.query('select 1 from "NarevoStorybook" where "name" = $1', ['Copy of Our $& garden']);
  expect(copies).toHaveLength(1);
});

it("an editor's copy stays in its team while it holds what others wrote, who can delete that there", async () => {
  const { editor, owner, outsider, member } = people;
  const [story, copy, elsewhere] = [await journal(), randomUUID(), randomUUID()];
  expect((await ask(editor, { id: copy, story, teamId: 'team', keepCopy: true })).status).toBe(200);
  await store('NarevoTeam', { id: 'editors', createdByUserId: editor.id });
  for (const who of [owner, member])
    await store('NarevoParentTeams', { teamId: 'editors', parentId: who.id, roleId: null });
  const opens = async () => [
    await refusalOf(editor, 'updateNarevoStorybook', {
      id: copy,
      astate: 'private',
      privateStateType: 'private_friends',
    }),
    await refusalOf(editor, 'createNarevoStorybookSharesAndInvites', {
      storybookId: copy,
      shareFromUserID: editor.id,
      shareToUserID: outsider.id,
      permission: 'read_storybook',
    }),
    await refusalOf(editor, 'createNarevoStorybookLink', {
      storybookId: copy,
      link: randomUUID(),
      permission: 'read_storybook',
      linkType: 'storybook',
    }),
    await refusalOf(editor, 'createNarevoTeamStorybooks', { storybookId: copy, teamId: 'editors' }),
    await refusalOf(editor, 'updateNarevoStorybook', { id: copy, astate: 'public' }),
  ];
  expect(await opens()).toEqual(Array(5).fill('notAllowed'));
  // A copy of the copy takes none of it along, though both are in the other team, too.
  expect((await ask(editor, { id: elsewhere, story: copy, teamId: 'editors', keepCopy: true })).status).toBe(200);
  expect((await read(editor, elsewhere)).moments.items).toEqual([]);

  await refusalOf(editor, 'updateNarevoStorybook', { id: copy, astate: 'private', privateStateType: 'private_onlyme' });
  const held = await server.db.query<{ id: string; userId: string }>(
    'select "id", "userId" from "NarevoMoment" where "storybookId" = $1',
    [copy],
  );
  expect(held).toHaveLength(2);
  for (const { id, userId } of held) {
    expect(await refusalOf(outsider, 'deleteNarevoMoment', { id })).toBe('notAllowed');
    expect(await refusalOf(userId === owner.id ? owner : member, 'deleteNarevoMoment', { id })).toBe('');
  }
  expect(await opens()).toEqual(Array(5).fill(''));
});

it('who wrote in a copy finds that, once the copy no longer opens for them, and deletes it', async () => {
  const { editor, member, outsider } = people;
  const [story, copy] = [await journal(), randomUUID()];
  await ask(editor, { id: copy, story, teamId: 'team', keepCopy: true });
  const [held] = await server.db.query<{ id: string }>(
    'select "id" from "NarevoMoment" where "storybookId" = $1 and "userId" = $2',
    [copy, member.id],
  );
  const finds = async (by: Person) => (await (await by.fetch('/v1/closedmoments')).text()).includes(held!.id);
  const close = { id: copy, astate: 'private', privateStateType: 'private_onlyme' };
  expect(await refusalOf(editor, 'updateNarevoStorybook', close)).toBe('');
  expect([await finds(member), await finds(editor), await finds(outsider)]).toEqual([true, false, false]);
  expect(await refusalOf(outsider, 'deleteNarevoMoment', held!)).toBe('notAllowed');
  expect(await refusalOf(editor, 'updateNarevoMoment', { ...held, title: 'Reworded since' })).toBe('');
  const deleted = await member.graphql<{ gone: Row }>(
    `mutation ($id: ID!) { gone: updateNarevoMoment(input: { id: $id, deleteTime: 1 }) { id title } }`,
    held,
  );
  expect(deleted.gone).toEqual({ id: held!.id, title: null });
  expect(await finds(member)).toBe(false);
});

it('takes little time for 500 moments', async () => {
  const story = await journal(500);
  const begun = process.cpuUsage();
  const id = randomUUID();
  expect((await ask(people.owner, { id, story, teamId: 'team' })).status).toBe(200);
  const { user, system } = process.cpuUsage(begun);
  expect((user + system) / 1e6).toBeLessThan(3);
  expect((await read(people.owner, id)).journal).toMatchObject({ numberActiveMoments: 334 });
});
