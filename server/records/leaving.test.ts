import { randomUUID } from 'node:crypto';

import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';

import { leave, restoreAccount } from '../accounts/deletion.ts';
import { Addresses, personById } from '../accounts/people.ts';
import { asking } from '../testing/asking.ts';
import { testServer, type Person, type TestServer } from '../testing/index.ts';
import { refusalOf, storeRow, type Row } from '../testing/rows.ts';

let server: TestServer;
let owner: Person;
/** An admin of the owner's team, until she is removed. */
let mona: Person;
let team: string;
let role: string;
const { ask, signIn } = asking(() => server.url);

beforeAll(async () => {
  server = await testServer();
});
afterAll(() => server.stop());
beforeEach(async () => {
  [owner, mona] = [await server.person('Olive'), await server.person('Mona')];
  team = await storeRow(server.db, 'NarevoTeam', {
    createdByUserId: owner.id,
    teamName: 'Owls',
    teamMemberVisibility: 'visible_all',
  });
  const place = { teamId: team, parentId: mona.id, roleId: 'narevo-team-admin' };
  role = await storeRow(server.db, 'NarevoParentTeams', place);
});

const removeMona = async () => expect(await refusalOf(owner, 'deleteNarevoParentTeams', { id: role })).toBe('');

async function childOf(parent: Person, fullName: string) {
  const form = {
    id: randomUUID(),
    teamId: team,
    fullName,
    username: `k${randomUUID().slice(0, 8)}`,
    password: 'first one',
  };
  expect(await ask(parent, '/v1/accounts', form)).toBe(form.id);
  return { id: form.id, login: `${form.username}@kids.narevo.invalid`, password: form.password };
}
const setPassword = (by: Person, username: string, password: string) =>
  ask(by, '/v1/accounts', { action: 'reset_password', username, password });

async function journalOf(userId: string, more: Row): Promise<string> {
  const id = await storeRow(server.db, 'NarevoStorybook', { userId, description: 'Secret', ...more });
  await storeRow(server.db, 'NarevoTeamStorybooks', { teamId: team, storybookId: id, groupId: team });
  return id;
}
async function reads(caller: string, id: string): Promise<boolean> {
  const query = `{ getNarevoStorybook(id: "${id}") { description } }`;
  return (await server.graphql.execute({ query }, { caller, origin: '' })).includes('Secret');
}
const toldTo = async (person: Person, event: string) =>
  (
    await server.db.query<{ said: string }>(
      `select "description" as said from "NarevoNotification" where "userId" = $1 and "callToAction" = $2`,
      [person.id, event],
    )
  ).map(({ said }) => said);

test('nobody comes back as a child whose password they know, and its keepers read who needs a new one', async () => {
  const parent = await server.person('Petra');
  await storeRow(server.db, 'NarevoParentTeams', {
    teamId: team,
    parentId: parent.id,
    roleId: 'narevo-team-manager',
  });
  const [kim, tom, ada] = [await childOf(mona, 'Kim'), await childOf(parent, 'Tom'), await childOf(parent, 'Ada')];
  expect(await setPassword(mona, tom.login, 'from Mona')).toBe('ok');
  expect(await signIn(tom.login, 'from Mona', 'Mona again')).toBe(tom.id);
  await vi.waitFor(async () =>
    expect(await toldTo(parent, 'child_got_password')).toEqual(['Tom has a new password, set by Mona']),
  );
  await signIn(kim.login, kim.password);
  await removeMona();

  const sessions = await server.db.query('select 1 from "AccountSession" where "userId" = any($1)', [[kim.id, tom.id]]);
  expect(sessions).toEqual([]);
  expect(await signIn(kim.login, kim.password)).toBe('INVALID_EMAIL_OR_PASSWORD');
  expect(await signIn(tom.login, 'Mona again')).toBe('INVALID_EMAIL_OR_PASSWORD');
  expect(await signIn(ada.login, ada.password)).toBe(ada.id);
  await vi.waitFor(async () => {
    const [all] = await toldTo(owner, 'children_need_password');
    expect(all).toMatch(/^(Kim and .*: Tom|Tom and .*: Kim)$/);
    expect(await toldTo(parent, 'child_needs_password')).toEqual(['Tom needs a new password in team Owls']);
  });
  const needs = async () =>
    (await owner.graphql<{ kim: Row }>(`{ kim: getNarevoUser(id: "${kim.id}") { parentId needsPassword } }`)).kim;
  expect(await needs()).toEqual({ parentId: owner.id, needsPassword: true });
  expect(await setPassword(mona, kim.login, 'from Mona')).toBe('NOT_YOURS');
  expect(await setPassword(owner, kim.login, 'from Olive')).toBe('ok');
  expect(await signIn(kim.login, 'from Olive')).toBe(kim.id);
  expect(await needs()).toEqual({ parentId: owner.id, needsPassword: null });
});

test('with the deleted account of a child nobody comes back who has left its team since', async () => {
  const petra = await server.person('Petra');
  await storeRow(server.db, 'NarevoParentTeams', { teamId: team, parentId: petra.id, roleId: 'narevo-team-manager' });
  const journal = await journalOf(owner.id, { astate: 'team' });
  const [kim, tom] = [await childOf(mona, 'Kim'), await childOf(petra, 'Tom')];
  expect(await setPassword(mona, tom.login, 'from Mona')).toBe('ok');
  expect(await signIn(tom.login, 'from Mona', 'Mona again')).toBe(tom.id);
  for (const { id } of [kim, tom]) expect(await ask(mona, '/v1/delete-account', { uid: id })).toBe('ok');
  await removeMona();
  const addresses = new Addresses('phones.invalid', 'kids.narevo.invalid');
  for (const { id } of [kim, tom])
    await server.db.transaction(async (tx) => restoreAccount(tx, (await personById(tx, id))!, addresses));
  expect(await signIn(kim.login, kim.password)).toBe(kim.id);
  expect(await signIn(tom.login, 'Mona again')).toBe('INVALID_EMAIL_OR_PASSWORD');
  expect([await reads(kim.id, journal), await reads(tom.id, journal)]).toEqual([false, true]);
});

test('with a team goes what those who ran it know of its children, also where these are in another team', async () => {
  const [petra, orla] = [await server.person('Petra'), await server.person('Orla')];
  await storeRow(server.db, 'NarevoParentTeams', { teamId: team, parentId: petra.id, roleId: 'narevo-team-manager' });
  const choir = await storeRow(server.db, 'NarevoTeam', { createdByUserId: orla.id, teamName: 'Choir' });
  const [kim, tom] = [await childOf(petra, 'Kim'), await childOf(petra, 'Tom')];
  for (const { id } of [kim, tom]) await storeRow(server.db, 'NarevoTeamUsers', { teamId: choir, userId: id });
  expect(await setPassword(mona, kim.login, 'from Mona')).toBe('ok');
  expect(await signIn(kim.login, 'from Mona', 'Mona again')).toBe(kim.id);
  expect(await refusalOf(owner, 'deleteNarevoTeam', { id: team })).toBe('');
  expect(await server.db.query('select 1 from "AccountSession" where "userId" = $1', [kim.id])).toEqual([]);
  expect(await signIn(kim.login, 'Mona again')).toBe('INVALID_EMAIL_OR_PASSWORD');
  expect(await signIn(tom.login, tom.password)).toBe(tom.id);
  await vi.waitFor(async () => {
    for (const keeper of [petra, orla])
      expect(await toldTo(keeper, 'child_needs_password')).toEqual(['Kim needs a new password in team Choir']);
  });
});

test('whoever no longer looks after a child, but stays in the team, does not know its password either', async () => {
  const [kim, tom] = [await childOf(mona, 'Kim'), await childOf(owner, 'Tom')];
  expect(await setPassword(mona, tom.login, 'from Mona')).toBe('ok');
  expect(await refusalOf(owner, 'updateNarevoParentTeams', { id: role, roleId: 'narevo-team-viewer' })).toBe('');
  expect(await signIn(tom.login, 'from Mona', 'Mona again')).toBe('INVALID_EMAIL_OR_PASSWORD');
  expect(await signIn(kim.login, kim.password)).toBe(kim.id);
});

test('whoever ran a sub-group with a child, or a team that it has left, does not know its password', async () => {
  const groupId = await storeRow(server.db, 'NarevoGroups', { narevoTeamId: team, groupName: 'Altos' });
  const [kim, tom, ada] = [await childOf(owner, 'Kim'), await childOf(owner, 'Tom'), await childOf(owner, 'Ada')];
  const places = [];
  for (const userId of [mona.id, kim.id, tom.id, ada.id])
    places.push(await storeRow(server.db, 'NarevoUserGroups', { groupId, userId }));
  await server.db.query(`update "NarevoParentTeams" set "roleId" = 'narevo-group-admin' where "id" = $1`, [role]);
  for (const child of [kim, tom, ada]) expect(await setPassword(mona, child.login, 'from Mona')).toBe('ok');
  const opens = async () => {
    const answers = [];
    for (const child of [kim, tom, ada]) answers.push(await signIn(child.login, 'from Mona'));
    return answers;
  };
  const [known, gone] = ['NEW_PASSWORD_NEEDED', 'INVALID_EMAIL_OR_PASSWORD'];
  expect(await opens()).toEqual([known, known, known]);
  expect(await refusalOf(owner, 'deleteNarevoUserGroups', { id: places[1]! })).toBe('');
  expect(await opens()).toEqual([gone, known, known]);
  const [membership] = await server.db.query<{ id: string }>('select "id" from "NarevoTeamUsers" where "userId" = $1', [
    tom.id,
  ]);
  expect(await refusalOf(owner, 'deleteNarevoTeamUsers', { id: membership!.id })).toBe('');
  expect(await opens()).toEqual([gone, gone, known]);
  expect(await refusalOf(owner, 'deleteNarevoUserGroups', { id: places[0]! })).toBe('');
  expect(await opens()).toEqual([gone, gone, gone]);
});

test('what a child wrote for itself alone stays closed to whoever becomes its parent account', async () => {
  const kim = await childOf(mona, 'Kim');
  const diary = await journalOf(kim.id, { astate: 'private', privateStateType: 'private_onlyme' });
  const shown = await journalOf(kim.id, { astate: 'team' });
  const readers = async (id: string) => [await reads(kim.id, id), await reads(mona.id, id), await reads(owner.id, id)];
  expect(await readers(diary)).toEqual([true, true, false]);
  await removeMona();
  expect(await readers(diary)).toEqual([true, false, false]);
  expect(await readers(shown)).toEqual([true, false, true]);
  const open = { id: diary, astate: 'private', privateStateType: 'private_friends' };
  expect(await refusalOf(owner, 'updateNarevoStorybook', open)).toBe('notAllowed');
  expect(await refusalOf(owner, 'updateNarevoStorybook', { id: shown, astate: 'private' })).toBe('');
});

test('a child that is in a team of its parent account, too, leaves with it and keeps its login', async () => {
  const kim = await childOf(mona, 'Kim');
  const own = await storeRow(server.db, 'NarevoTeam', { createdByUserId: mona.id });
  await storeRow(server.db, 'NarevoTeamUsers', { teamId: own, userId: kim.id });
  await removeMona();
  expect(await signIn(kim.login, kim.password)).toBe(kim.id);
  const teams = await server.db.query(
    `select "teamId", "parentId" from "NarevoTeamUsers" x join "NarevoUser" u on u."id" = x."userId" where u."id" = $1 and x."_deleted" is not true`,
    [kim.id],
  );
  expect(teams).toEqual([{ teamId: own, parentId: mona.id }]);
});

test('no child goes to the owner of a team whose account is deleted: it leaves with its parent account', async () => {
  const petra = await server.person('Petra');
  const place = { teamId: team, parentId: petra.id, roleId: 'narevo-team-manager' };
  const id = await storeRow(server.db, 'NarevoParentTeams', place);
  const tom = await childOf(petra, 'Tom');
  await server.db.transaction((tx) => leave(tx, owner.id));
  expect(await refusalOf(mona, 'deleteNarevoParentTeams', { id })).toBe('');
  const places = await server.db.query(
    `select u."parentId", x."_deleted" from "NarevoTeamUsers" x join "NarevoUser" u on u."id" = x."userId" where u."id" = $1`,
    [tom.id],
  );
  expect(places).toEqual([{ parentId: petra.id, _deleted: true }]);
  expect(await signIn(tom.login, tom.password)).toBe(tom.id);
});

test('with somebody go those whom they let in, and all that they had of the journals of others', async () => {
  const [xena, yves, friend] = [await server.person('Xena'), await server.person('Yves'), await server.person('Fay')];
  const journal = await journalOf(owner.id, { astate: 'team' });
  const share = (from: Person, to: Person) =>
    refusalOf(from, 'createNarevoStorybookSharesAndInvites', {
      storybookId: journal,
      shareFromUserID: from.id,
      shareToUserID: to.id,
      permission: 'edit_storybook',
    });
  for (const [from, to] of [
    [owner, mona],
    [mona, xena],
    [xena, yves],
    [owner, friend],
    [friend, xena],
  ] as const)
    expect(await share(from, to)).toBe('');
  const hers = await journalOf(mona.id, { astate: 'team' });
  await removeMona();
  const left = [];
  for (const person of [mona, xena, yves, friend]) left.push(await reads(person.id, journal));
  expect(left).toEqual([false, true, false, true]);
  // Her own journals stay, to her and to the team.
  expect([await reads(mona.id, hers), await reads(owner.id, hers)]).toEqual([true, true]);
});

test('a child no longer writes in the journal of somebody whom it knew by the team alone', async () => {
  const [kim, tom, ada] = [await childOf(owner, 'Kim'), await childOf(owner, 'Tom'), await childOf(mona, 'Ada')];
  const hers = await server.db.query<{ id: string }>('select "id" from "NarevoTeamUsers" where "userId" = $1', [
    tom.id,
  ]);
  const own = await storeRow(server.db, 'NarevoTeam', { createdByUserId: mona.id });
  await storeRow(server.db, 'NarevoTeamUsers', { teamId: own, userId: ada.id });
  const friends = { astate: 'private', privateStateType: 'private_friends', description: 'Secret' };
  const journal = await storeRow(server.db, 'NarevoStorybook', { userId: mona.id, ...friends });
  for (const { id } of [kim, tom, ada, owner])
    await storeRow(server.db, 'NarevoStorybookSharesAndInvites', {
      storybookId: journal,
      shareFromUserID: mona.id,
      shareToUserID: id,
      permission: 'write_book',
    });
  const readers = async () => {
    const all = [];
    for (const { id } of [kim, tom, ada, owner]) all.push(await reads(id, journal));
    return all;
  };
  expect(await readers()).toEqual([true, true, true, true]);
  expect(await refusalOf(owner, 'deleteNarevoTeamUsers', hers[0]!)).toBe('');
  expect(await readers()).toEqual([true, false, true, true]);
  await removeMona();
  expect(await readers()).toEqual([false, false, true, true]);
});

test('invitations from before bring nobody back, whichever address they went to', async () => {
  const second = `${randomUUID()}@example.com`;
  const invite = (by: Person, more: Row) => {
    const id = randomUUID();
    return refusalOf(by, 'createNarevoTeamInvites', { id, teamId: team, ...more }).then((refusal) => {
      expect(refusal).toBe('');
      return id;
    });
  };
  const again = await invite(owner, { emailOrPhone: second, roleId: 'narevo-team-admin' });
  const byHer = await invite(mona, { emailOrPhone: `${randomUUID()}@example.com` });
  await removeMona();
  const [left] = await server.db.query('select "_deleted" from "NarevoTeamInvites" where "id" = $1', [byHer]);
  expect(left).toEqual({ _deleted: true });
  await server.media.purge(Date.now() + 20 * 86_400_000);
  await server.db.query('update "NarevoUser" set "email" = $2 where "id" = $1', [mona.id, second]);
  expect(await refusalOf(mona, 'updateNarevoTeamInvites', { id: again, status: 'joined' })).toBe('gone');
  // A new one does.
  const anew = await invite(owner, { userId: mona.id });
  expect(await refusalOf(mona, 'updateNarevoTeamInvites', { id: anew, status: 'joined' })).toBe('');
});

test('a copy that holds what others wrote stays in the team when its maker leaves', async () => {
  const copy = await journalOf(mona.id, { astate: 'team', staysInTeamId: team });
  await storeRow(server.db, 'NarevoMoment', { storybookId: copy, userId: owner.id });
  await removeMona();
  expect([await reads(mona.id, copy), await reads(owner.id, copy)]).toEqual([false, true]);
});
