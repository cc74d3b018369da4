/*
 * Makes and opens short links over HTTP, as their maker, as another person and as a visitor
 * without a session. A POST to /v1/links makes one, and a POST to its code below that path opens
 * it. What a link gave is mostly judged by whether the person can then read or change the journal
 * through GraphQL, not by the answer alone. The server and two people serve all the tests, so each
 * test that needs a journal makes a new one. Some states are written straight into the tables.
 */
import { randomUUID } from 'node:crypto';

import sharp from 'sharp';
import { afterAll, beforeAll, expect, test } from 'vitest';

import { testServer, type Person, type TestServer } from '../testing/index.ts';
import { storeRow } from '../testing/rows.ts';

let server: TestServer;
let owner: Person;
let friend: Person;

beforeAll(async () => {
  server = await testServer();
  [owner, friend] = await Promise.all([server.person('Olive Owner'), server.person('Finn Friend')]);
});
afterAll(() => server.stop());

interface Answer {
  /**
   * The HTTP status, which `post` adds; it is not taken from the body.
   */
  status: number;
  link: string;
}
/**
 * Asks for no more of a person than `fetch`, so that `visitor` fits too. Refusals come back as
 * answers with their status and do not throw.
 */
const post = async (person: Pick<Person, 'fetch'>, path: string, body: object = {}): Promise<Answer> => {
  const response = await person.fetch(path, {
    method: 'POST',
    body: JSON.stringify(body),
    headers: { 'content-type': 'application/json' },
  });
  return { ...((await response.json()) as Answer), status: response.status };
};
/**
 * Has the shape of a person but sends no session, so the server finds no caller.
 */
const visitor = { fetch: (path: string, init?: RequestInit) => fetch(server.url + path, init) };

/**
 * Private to friends unless `fields` says otherwise: they are spread last and win, as with `{
 * astate: 'public' }`.
 */
async function journal(fields: object = {}): Promise<string> {
  const input = { name: 'Summer', userId: owner.id, astate: 'private', privateStateType: 'private_friends', ...fields };
  const made = await owner.graphql<{ createNarevoStorybook: { id: string } }>(
    `mutation ($input: CreateNarevoStorybookInput!) { createNarevoStorybook(input: $input) { id } }`,
    { input },
  );
  return made.createNarevoStorybook.id;
}
/**
 * The code is the last part of the address: a link ending in /l/abc is opened at /v1/links/abc.
 */
const pathOf = (link: string) => `/v1/links/${link.split('/').at(-1)}`;
/**
 * Tries a real update and takes an empty refusal for success, so the journal's description does
 * change whenever this is true.
 */
const canChange = async (person: Person, id: string) => {
  const input = { id, description: `by ${person.id}`, _version: 1 };
  return (
    (await person.refusal(
      `mutation ($input: UpdateNarevoStorybookInput!) { updateNarevoStorybook(input: $input) { id } }`,
      { input },
    )) === ''
  );
};
/**
 * Whoever may not read a journal still gets an object for it, with `created` null. The field has
 * to be looked at, not whether something was found.
 */
const canRead = async (person: Person, id: string) => {
  const query = `query ($id: ID!) { getNarevoStorybook(id: $id) { created } }`;
  const { getNarevoStorybook: found } = await person.graphql<{ getNarevoStorybook: { created: string | null } }>(
    query,
    { id },
  );
  return found.created !== null;
};

test('an invitation names whoever made it, and stays the same', async () => {
  const { link } = await post(owner, '/v1/links');
  expect((await post(owner, '/v1/links')).link).toBe(link);
  // `toEqual` is strict here: an invitation to the app must carry no journal, type or permission.
  expect(await post(visitor, pathOf(link))).toEqual({ status: 200, user_id: owner.id, user_name: 'Olive Owner', link });
});

test('a link grants what is stored with it, whatever its holder says', async () => {
  const storyId = await journal();
  const { link } = await post(owner, '/v1/links', { type: 'storybook', storyId, permission: 'read_storybook' });
  const seen = await post(visitor, pathOf(link));
  expect(seen).toMatchObject({ storyId, type: 'storybook', permission: 'read_storybook', user_id: owner.id });

  // Also shows that the visitor's opening just before gave nothing to anybody else.
  expect(await canRead(friend, storyId)).toBe(false);
  // Asks for more in the query and in the body at once. Neither counts: the permission comes from
  // the link's record.
  await post(friend, `${pathOf(link)}?permission=edit_storybook`, { permission: 'edit_storybook' });
  expect([await canRead(friend, storyId), await canChange(friend, storyId)]).toEqual([true, false]);
});

test('a link tells visitors the name and cover of the journal that it opens, and of no other', async () => {
  const storyId = await journal();
  const { link } = await post(owner, '/v1/links', { type: 'storybook', storyId, permission: 'read_storybook' });
  expect(await post(visitor, pathOf(link))).toMatchObject({ journal: { name: 'Summer', cover: null } });
  // Made without a permission, this link has no record that grants anything, so the journal is
  // looked up as nobody, and a private one shows no name.
  const closed = await post(owner, '/v1/links', { type: 'storybook', storyId });
  expect(await post(visitor, pathOf(closed.link))).not.toHaveProperty('journal');
  // Withdraws only the record. The code is still known, so the answer comes without the journal
  // instead of a 404.
  await server.db.query(`update "NarevoStorybookLink" set "_deleted" = true where "storybookId" = $1`, [storyId]);
  expect(await post(visitor, pathOf(link))).not.toHaveProperty('journal');
});

test('the cover that a link showed to a visitor can be seen for as long as the link opens the journal', async () => {
  const filename = `${randomUUID()}.jpg`;
  const body = await sharp({ create: { width: 60, height: 40, channels: 3, background: '#3070c0' } })
    .jpeg()
    .toBuffer();
  await owner.fetch(`/media/images/${filename}`, { method: 'PUT', body });
  const coverBy = async (link: string) =>
    ((await post(visitor, pathOf(link))) as unknown as { journal: { cover: string } }).journal.cover;
  const close = (storyId: string) =>
    server.db.query(`update "NarevoStorybook" set "privateStateType" = 'private_onlyme' where "id" = $1`, [storyId]);
  const endLinks = (storyId: string) =>
    server.db.query(`update "NarevoStorybookLink" set "_deleted" = true where "storybookId" = $1`, [storyId]);
  // The two ways in which a link stops opening a journal. Each gets a new journal, since the first
  // would already have closed it for the second.
  for (const end of [close, endLinks]) {
    const storyId = await journal({ filename });
    const { link } = await post(owner, '/v1/links', { type: 'storybook', storyId, permission: 'read_storybook' });
    const cover = await coverBy(link);
    const before = (await fetch(cover)).status;
    await end(storyId);
    // The very same address is fetched twice, 200 and then 403: the right to see the picture is
    // checked at each request, not settled when the address was made.
    expect([before, (await fetch(cover)).status]).toEqual([200, 403]);
  }
});

test('a link opens a journal whose owner never said for whom it is', async () => {
  // A comparison with null in SQL is neither true nor false, and `not` leaves it so. A careless
  // test for closed journals would therefore hide this link from `grantOf`.
  const storyId = await journal({ privateStateType: null });
  const { link } = await post(owner, '/v1/links', { type: 'storybook', storyId, permission: 'read_storybook' });
  await post(friend, pathOf(link));
  expect(await canRead(friend, storyId)).toBe(true);
});

test('a link adds to what somebody has, and never takes away', async () => {
  const storyId = await journal();
  // Asked for at the same moment, yet two links: one is reused only for the same permission.
  const [edit, read] = await Promise.all(
    ['edit_storybook', 'read_storybook'].map((permission) =>
      post(owner, '/v1/links', { type: 'storybook', storyId, permission }),
    ),
  );
  await post(friend, pathOf(edit!.link));
  // The weaker link comes second here and must not replace the right to edit.
  await post(friend, pathOf(read!.link));
  expect(await canChange(friend, storyId)).toBe(true);
  const reader = await server.person('Rita Reader');
  // Now the other way round: reading first, then the link that adds editing.
  await post(reader, pathOf(read!.link));
  expect(await canChange(reader, storyId)).toBe(false);
  await post(reader, pathOf(edit!.link));
  expect(await canChange(reader, storyId)).toBe(true);
});

test('a link that was withdrawn opens nothing, and never comes back', async () => {
  const storyId = await journal();
  const wanted = { type: 'storybook', storyId, permission: 'write_book' };
  const { link } = await post(owner, '/v1/links', wanted);
  interface Found {
    getNarevoStorybook: { narevoStorybookLinks: { items: object[] } };
  }
  const { getNarevoStorybook: found } = await owner.graphql<Found>(
    `query ($id: ID!) { getNarevoStorybook(id: $id) { narevoStorybookLinks { items { id _version } } } }`,
    { id: storyId },
  );
  // The deletion takes the record's id together with its `_version`, just as the query returned
  // them.
  const [input] = found.narevoStorybookLinks.items;
  await owner.graphql(
    `mutation ($input: DeleteNarevoStorybookLinkInput!) { deleteNarevoStorybookLink(input: $input) { id } }`,
    { input },
  );

  // Only records that are not deleted are reused, so the same wish gets a new random code.
  expect((await post(owner, '/v1/links', wanted)).link).not.toBe(link);
  // The old code still answers, but without a permission, and it gives the friend no share.
  expect(await post(friend, pathOf(link))).not.toHaveProperty('permission');
  expect(await canRead(friend, storyId)).toBe(false);
});

test('a link gives no more than its maker may still give', async () => {
  const [storyId, editor] = [await journal(), await server.person('Edda Editor')];
  const share = (permission: string) =>
    owner.graphql(
      `mutation ($input: CreateNarevoStorybookSharesAndInvitesInput!) { createNarevoStorybookSharesAndInvites(input: $input) { id } }`,
      { input: { storybookId: storyId, shareFromUserID: owner.id, shareToUserID: editor.id, permission } },
    );
  await share('edit_storybook');
  const { link } = await post(editor, '/v1/links', { type: 'storybook', storyId, permission: 'edit_storybook' });
  // Lowers what the editor has after the link was made. The link's record still says
  // 'edit_storybook'.
  await share('read_storybook');
  await post(friend, pathOf(link));
  // Not even reading is given, though the editor may still read: a link is not cut down to what
  // its maker has left.
  expect([await canRead(friend, storyId), await canChange(friend, storyId)]).toEqual([false, false]);

  // Gives the right to edit back first, so that only the block can be the reason for what follows.
  await share('edit_storybook');
  await owner.graphql(
    `mutation ($input: CreateNarevoBlockedUserInput!) { createNarevoBlockedUser(input: $input) { id } }`,
    { input: { blockedByUserId: owner.id, blockedUserId: editor.id } },
  );
  await post(friend, pathOf(link));
  expect(await canRead(friend, storyId)).toBe(false);
});

test('a role in a team lets nobody into its journals by a link, neither by a new one nor by one from before', async () => {
  const [storyId, admin] = [await journal({ astate: 'team' }), await server.person('Ada Admin')];
  // Builds the mutation from the type's name, which the schema uses for both the input and the
  // field.
  const create = (type: string, input: object) =>
    owner.graphql(`mutation ($input: Create${type}Input!) { create${type}(input: $input) { id } }`, { input });
  await create('NarevoTeam', { id: 'team', createdByUserId: owner.id });
  await create('NarevoTeamStorybooks', { teamId: 'team', storybookId: storyId });
  await storeRow(server.db, 'NarevoParentTeams', { teamId: 'team', parentId: admin.id, roleId: 'narevo-team-admin' });
  for (const permission of ['read_storybook', 'share_story', 'edit_storybook'])
    expect(await post(admin, '/v1/links', { type: 'storybook', storyId, permission })).toMatchObject({
      code: 'notAllowed',
    });
  const { link } = await post(owner, '/v1/links', { type: 'storybook', storyId, permission: 'read_storybook' });
  // The admin was just refused a link, so one from before is staged by handing over the owner's.
  // Its row is found by the code at the end of the address.
  await server.db.query('update "ShortLink" set "userId" = $1 where right($2, length("code")) = "code"', [
    admin.id,
    link,
  ]);
  // Both tables must name the admin. `grantOf` wants the record's author to be the link's maker,
  // so with only one changed it would find no grant, and the test would pass without trying the
  // role.
  await server.db.query('update "NarevoStorybookLink" set "_author" = $1 where "link" = $2', [admin.id, link]);
  await post(friend, pathOf(link));
  expect(await canRead(friend, storyId)).toBe(false);
});

test('nobody changes what the link of somebody else gives', async () => {
  const storyId = await journal({ astate: 'public' });
  const { link } = await post(owner, '/v1/links', { type: 'storybook', storyId, permission: 'edit_storybook' });
  const stranger = await server.person('Sly Stranger');
  // Writes a newer record with the same address and a lesser permission. `grantOf` takes the
  // latest one, but only among those by the link's maker, so this one does not count.
  await stranger.graphql(
    `mutation ($input: CreateNarevoStorybookLinkInput!) { createNarevoStorybookLink(input: $input) { id } }`,
    { input: { storybookId: storyId, link, permission: 'read_storybook', linkType: 'storybook' } },
  );
  expect(await post(friend, pathOf(link))).toMatchObject({ permission: 'edit_storybook' });
  // A public journal needs no share for reading, and `takeShare` skips it there; one for editing
  // is still written.
  expect(await canChange(friend, storyId)).toBe(true);
});

test('pressed twice, there is one link and one share', async () => {
  const storyId = await journal();
  // Three at once, to make it likelier that they overlap.
  const twice = <Result>(action: () => Promise<Result>) => Promise.all([action(), action(), action()]);
  const links = await twice(() => post(owner, '/v1/links', { type: 'storybook', storyId, permission: 'write_book' }));
  // The lock on the journal lets one request in at a time, so the later ones find the link that
  // the first one stored.
  expect(new Set(links.map(({ link }) => link)).size).toBe(1);
  await twice(() => post(friend, pathOf(links[0].link)));
  const shares = await server.db.query('select 1 from "NarevoStorybookSharesAndInvites" where "storybookId" = $1', [
    storyId,
  ]);
  // Counts every share of the journal, deleted ones too, so a second one written and withdrawn
  // would also show.
  expect(shares).toHaveLength(1);
});

test.each([
  ['somebody who may not open the journal to others', { type: 'storybook', permission: 'edit_storybook' }, 403],
  ['an unknown kind of link', { type: 'house' }, 400],
])('refuses %s', async (_, wanted, status) => {
  // The friend has no right to this journal in either case, yet an unknown kind gives 400: the
  // request's form is checked before any rights.
  expect(await post(friend, '/v1/links', { storyId: await journal(), ...wanted })).toMatchObject({ status });
});

test('visitors make no links, and unknown links lead nowhere', async () => {
  expect(await post(visitor, '/v1/links')).toMatchObject({ status: 401 });
  expect(await post(visitor, '/v1/links/nothing')).toMatchObject({ status: 404 });
});
