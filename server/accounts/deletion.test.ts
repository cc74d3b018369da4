import { randomUUID } from 'node:crypto';

import { afterAll, beforeAll, expect, test, vi } from 'vitest';

import * as accounts from '../../src/cloud/accounts.ts';
import * as security from '../../src/cloud/accountsSecurity.ts';
import { password } from '../testing/account.ts';
import { testServer, type Person, type TestServer } from '../testing/index.ts';
import { phone, reason } from '../testing/phone.ts';
import { storeRow } from '../testing/rows.ts';
import { clearAccounts } from './sweep.ts';

vi.mock('../../src/device/config.ts', () => import('../testing/phone.ts'));
vi.mock('../../src/device/secrets', () => import('../testing/phone.ts'));
vi.mock('../../src/device/storage.ts', () => import('../testing/phone.ts'));
vi.mock('../../src/device/sessionToken', () => import('../testing/phone.ts'));
vi.mock('../../src/device/random', () => import('node:crypto'));

let server: TestServer;
beforeAll(async () => {
  server = await testServer();
  phone.url = server.url;
});
afterAll(() => server.stop());

async function create(by: Person, type: string, input: object): Promise<string> {
  const id = randomUUID();
  const query = `mutation ($input: Create${type}Input!) { create${type}(input: $input) { id } }`;
  await by.graphql(query, { input: { id, ...input } });
  return id;
}

const journalOf = async (by: Person, name: string, more: object = {}) =>
  create(by, 'NarevoStorybook', { name, userId: by.id, astate: 'public', ...more });

async function photo(by: Person, momentId: string): Promise<string> {
  const filename = `${randomUUID()}.jpg`;
  await server.db.query(
    `insert into "MediaFile" ("name", "owner", "path", "stored") values ($1, $2, $3, now() - interval '60 days')`,
    [filename, by.id, `images/${filename}`],
  );
  await create(by, 'MomentMedia', { momentId, filename, mediatype: 'image' });
  return filename;
}

/** Anna and Bo, each with a journal in which both have written. */
async function friends() {
  const [anna, bo] = [await server.person('Anna'), await server.person('Bo')];
  const made: Record<string, string> = {};
  for (const [owner, friend] of [
    [anna, bo],
    [bo, anna],
  ] as const) {
    const name = owner === anna ? 'hers' : 'his';
    made[name] = await journalOf(owner, `The journal that is ${name}`);
    await create(owner, 'NarevoStorybookSharesAndInvites', {
      storybookId: made[name],
      permission: 'write_book',
      shareFromUserID: owner.id,
      shareToUserID: friend.id,
    });
    for (const writer of [owner, friend]) {
      const by = writer === anna ? 'Anna' : 'Bo';
      const momentId = await create(writer, 'NarevoMoment', {
        storybookId: made[name],
        userId: writer.id,
        title: `By ${by}`,
        date: new Date().toISOString(),
      });
      made[`${name} by ${by}`] = momentId;
      for (const reader of [anna, bo])
        await create(reader, 'NarevoComment', { momentId, userId: reader.id, acomment: `Nice! ${reader.id}` });
    }
  }
  return { anna, bo, made, file: await photo(anna, made['his by Anna']!) };
}

const seen = `query ($hers: ID!, $his: ID!, $anna: ID!, $moment: ID!) {
  hers: getNarevoStorybook(id: $hers) { id name numberActiveMoments }
  his: getNarevoStorybook(id: $his) {
    numberActiveMoments
    narevoMoments { items { title narevoUser { fullName } comments { items { acomment narevoUser { fullName } } } media { items { filename } } } }
    narevoSharesInvites { items { shareToUser { fullName } } }
  }
  moment: getNarevoMoment(id: $moment) { title }
  anna: getNarevoUser(id: $anna) { fullName }
  found: searchNarevoUsers(filter: { fullName: { eq: "Anna" } }) { items { id } }
  all: NarevoStorybookState(astate: "public") { items { id } }
  shared: NarevoSharesAndInvitesByShareToUser(shareToUserID: $anna) { items { id } }
}`;

async function deleteAccount(person: Person): Promise<void> {
  phone.token = person.token;
  await server.db.query('delete from "Message"');
  expect(await reason(security.__deleteUserAccount(person.id))).toBe('proofNeeded');
  await security.sendOwnCode('delete');
  const code = await server.outboxCode(person.email);
  expect(await reason(security.checkOwnCode('delete', code === '000000' ? '111111' : '000000'))).toBe('codeWrong');
  expect(await reason(security.checkOwnCode('delete', code))).toBe('ok');
  expect(await reason(security.__deleteUserAccount(person.id))).toBe('ok');
  phone.token = null;
}

async function proveLogin(login: string): Promise<string> {
  await server.db.query('delete from "Message"');
  const sent = await security.sendRecoveryCode(login);
  return sent.ok
    ? reason(security.checkRecoveryCode(sent.verificationData, await server.outboxCode(login)))
    : sent.reason;
}

test('what others see of a deleted account goes, and comes back with it', async () => {
  const { anna, bo, made, file } = await friends();
  const look = () =>
    bo.graphql(seen, { hers: made['hers'], his: made['his'], anna: anna.id, moment: made['his by Anna'] });
  const address = async () => {
    const answer = await bo.fetch(`/media-address?path=images/${file}`);
    return ((await answer.json()) as { urls: (string | null)[] }).urls[0];
  };
  const before = await look();
  await create(anna, 'NarevoMobiledevice', { userId: anna.id, deviceToken: 'Her phone', deviceType: 'ios' });
  expect(await address()).toBeTruthy();
  expect(before).toMatchObject({ his: { numberActiveMoments: 2 } });

  await deleteAccount(anna);
  expect((await anna.fetch('/media-address')).status).toBe(401);
  const without = await look();
  expect(JSON.stringify(without)).not.toContain(anna.id);
  expect(JSON.stringify(without)).not.toContain('Anna');
  expect(without).toMatchObject({ hers: null, moment: null, anna: null, his: { numberActiveMoments: 1 } });
  expect(await address()).toBeNull();

  expect(await reason(accounts.signIn(anna.email, password))).toBe('deleted');
  expect(await reason(security.restoreUserAccount(anna.email))).toBe('proofNeeded');
  // A code for a deleted account does not open the other door.
  expect(await proveLogin(anna.email)).toBe('ok');
  expect(await reason(security.MFARecoveryAPI({ action: 'verify-mfa', username: anna.email, codes: ['1', '2'] }))).toBe(
    'proofNeeded',
  );
  await server.media.purge(Date.now() + 20 * 86_400_000);
  expect(await reason(security.restoreUserAccount(anna.email))).toBe('ok');
  expect(await reason(security.restoreUserAccount(anna.email))).toBe('proofNeeded');
  expect(await look()).toEqual(before);
  expect(await reason(accounts.signIn(anna.email, password))).toBe('ok');
  expect(await server.db.query('select 1 from "MediaFile" where "name" = $1', [file])).toHaveLength(1);
  // By now it may be somebody else's.
  expect(await server.db.query('select 1 from "NarevoMobiledevice" where "userId" = $1', [anna.id])).toEqual([]);
});

test('whoever ran a team comes back without a role in it, and its journals stay closed until they are asked again', async () => {
  const [owner, anna] = [await server.person('Olive'), await server.person('Anna')];
  const teamId = await storeRow(server.db, 'NarevoTeam', { createdByUserId: owner.id });
  await storeRow(server.db, 'NarevoParentTeams', { teamId, parentId: anna.id, roleId: 'narevo-team-admin' });
  const id = await journalOf(owner, 'For the team', { astate: 'team' });
  await storeRow(server.db, 'NarevoTeamStorybooks', { teamId, storybookId: id, groupId: teamId });
  const query = `{ getNarevoStorybook(id: "${id}") { name } getNarevoTeam(id: "${teamId}") { id } }`;
  const look = async () =>
    JSON.parse(await server.graphql.execute({ query }, { caller: anna.id, origin: '' })) as object;
  expect(await look()).toEqual({
    data: { getNarevoStorybook: { name: 'For the team' }, getNarevoTeam: { id: teamId } },
  });
  await deleteAccount(anna);
  expect(await proveLogin(anna.email)).toBe('ok');
  expect(await reason(security.restoreUserAccount(anna.email))).toBe('ok');
  expect(await look()).toEqual({ data: { getNarevoStorybook: { name: null }, getNarevoTeam: null } });
});

test('whoever was removed from a team meanwhile doesn’t come back into its journals with their owner', async () => {
  const [anna, olive, bo, cleo] = await Promise.all(['Anna', 'Olive', 'Bo', 'Cleo'].map((name) => server.person(name)));
  const teamId = await storeRow(server.db, 'NarevoTeam', { createdByUserId: anna!.id });
  const id = await journalOf(anna!, 'For the team', { astate: 'team' });
  await storeRow(server.db, 'NarevoTeamStorybooks', { teamId, storybookId: id, groupId: teamId });
  await storeRow(server.db, 'NarevoParentTeams', { teamId, parentId: olive!.id, roleId: 'narevo-team-admin' });
  const places: string[] = [];
  for (const person of [bo!, cleo!]) {
    places.push(await storeRow(server.db, 'NarevoParentTeams', { teamId, parentId: person.id }));
    const share = {
      storybookId: id,
      permission: 'edit_storybook',
      shareFromUserID: anna!.id,
      shareToUserID: person.id,
    };
    await create(anna!, 'NarevoStorybookSharesAndInvites', share);
  }
  const look = async (person: Person) =>
    (
      await person
        .graphql<{ journal: { may: { role: string | null } } }>(
          `{ journal: getNarevoStorybook(id: "${id}") { may { role } } }`,
        )
        .catch(() => null)
    )?.journal.may.role;
  const before = await look(bo!);
  expect(before).toBeTruthy();
  await deleteAccount(anna!);
  await olive!.graphql(`mutation { deleteNarevoParentTeams(input: { id: "${places[0]}" }) { id } }`);
  await server.media.purge(Date.now() + 20 * 86_400_000);
  expect(await proveLogin(anna!.email)).toBe('ok');
  expect(await reason(security.restoreUserAccount(anna!.email))).toBe('ok');
  expect([await look(bo!), await look(cleo!)]).toEqual([null, before]);
});

test('the owner of a journal can end what a deleted account would find again', async () => {
  const { anna, bo, made } = await friends();
  await deleteAccount(anna);
  const { held } = await bo.graphql<{ held: { items: { id: string }[] } }>(
    `{ held: NarevoSharesAndInvitesByStorybook(storybookId: "${made['his']}") { items { id } } }`,
  );
  await bo.graphql(`mutation { deleteNarevoStorybookSharesAndInvites(input: { id: "${held.items[0]?.id}" }) { id } }`);
  expect(await proveLogin(anna.email)).toBe('ok');
  expect(await reason(security.restoreUserAccount(anna.email))).toBe('ok');
  const query = `{ getNarevoStorybook(id: "${made['his']}") { may { role addMoment } } }`;
  expect(JSON.parse(await server.graphql.execute({ query }, { caller: anna.id, origin: '' }))).toEqual({
    data: { getNarevoStorybook: { may: { role: null, addMoment: false } } },
  });
});

test('whoever comes back finds their journals as others have left them, and no book with what is gone', async () => {
  const { anna, bo, made } = await friends();
  await storeRow(server.db, 'NarevoUserEbook', { storybookId: made['hers'], ebookPath: 'hers.pdf' });
  const look = () =>
    server.db.query(
      `select j."numberActiveMoments" as moments, b."outdated" from "NarevoStorybook" j join "NarevoUserEbook" b on b."storybookId" = j."id" where j."id" = $1`,
      [made['hers']],
    );
  for (const person of [anna, bo]) await deleteAccount(person);
  for (const [{ email }, moments] of [
    [anna, 1],
    [bo, 2],
  ] as const) {
    expect(await proveLogin(email)).toBe('ok');
    expect(await reason(security.restoreUserAccount(email))).toBe('ok');
    expect(await look()).toEqual([{ moments, outdated: true }]);
  }
});

test('nobody takes the place of a journal or moment whose owner may come back', async () => {
  const { anna, bo, made } = await friends();
  const mallory = await server.person('Mallory');
  await deleteAccount(anna);
  const take = (type: string, id: string | undefined, more: object) =>
    mallory.refusal(`mutation ($input: Create${type}Input!) { create${type}(input: $input) { id } }`, {
      input: { id, userId: mallory.id, ...more },
    });
  // What Bo wrote in them is still there, and would be hers to read.
  expect(await take('NarevoStorybook', made['hers'], { astate: 'public' })).toBe('notAllowed');
  const own = await journalOf(mallory, 'Open to everybody');
  expect(await take('NarevoMoment', made['his by Anna'], { storybookId: own })).toBe('notAllowed');
  const teamId = await storeRow(server.db, 'NarevoTeam', { createdByUserId: mallory.id });
  const copy = { id: made['hers'], story: own, teamId, keepCopy: true };
  const answer = await mallory.fetch('/v1/teamcopies', { method: 'POST', body: JSON.stringify(copy) });
  expect(answer.status).toBe(400);
  expect(await proveLogin(anna.email)).toBe('ok');
  expect(await reason(security.restoreUserAccount(anna.email))).toBe('ok');
  const back = await bo.graphql(`{ found: getNarevoStorybook(id: "${made['hers']}") { name } }`);
  expect(back).toEqual({ found: { name: 'The journal that is hers' } });
});

test('what was written in a journal that is gone does not come back into another one with its id', async () => {
  const { anna, bo, made } = await friends();
  const mallory = await server.person('Mallory');
  await deleteAccount(anna);
  await bo.graphql(`mutation { updateNarevoStorybook(input: { id: "${made['his']}", deleteFlag: true }) { id } }`);
  await server.media.purge(Date.now() + 31 * 86_400_000);
  const query = 'mutation ($input: CreateNarevoStorybookInput!) { createNarevoStorybook(input: $input) { id } }';
  await mallory.graphql(query, { input: { id: made['his'], userId: mallory.id, astate: 'public' } });
  expect(await proveLogin(anna.email)).toBe('ok');
  expect(await reason(security.restoreUserAccount(anna.email))).toBe('ok');
  const found = await mallory.graphql(
    `{ found: getNarevoStorybook(id: "${made['his']}") { narevoMoments { items { title } } } }`,
  );
  expect(found).toEqual({ found: { narevoMoments: { items: [] } } });
});

test('only a code for exactly this account, and its own session, can delete or restore it', async () => {
  const [anna, mallory] = [await server.person('Anna'), await server.person('Mallory')];
  phone.token = mallory.token;
  await security.sendOwnCode('delete');
  await security.checkOwnCode('delete', await server.outboxCode(mallory.email));
  expect(await reason(security.__deleteUserAccount(anna.id))).toBe('notAllowed');
  await deleteAccount(anna);
  expect(await proveLogin(mallory.email)).toBe('ok');
  expect(await reason(security.restoreUserAccount(anna.email))).toBe('proofNeeded');
});

test('parents delete the accounts of their children, and nobody else’s', async () => {
  const [parent, child, other] = [await server.person('Pia'), await server.person('Kim'), await server.person('Otto')];
  await server.db.query(`update "NarevoUser" set "acccountType" = 'child', "parentId" = $1 where "id" = $2`, [
    parent.id,
    child.id,
  ]);
  const remove = (by: Person) => {
    phone.token = by.token;
    return reason(security.__deleteUserAccount(child.id));
  };
  expect(await remove(other)).toBe('notAllowed');
  expect(await remove(parent)).toBe('ok');
  expect(await reason(accounts.signIn(child.email, password))).toBe('deleted');
});

test('after 30 days nothing of it is left, files included, and its address is free', async () => {
  const { anna, bo, made, file } = await friends();
  await deleteAccount(anna);
  const pass = (days: number) =>
    server.db.query(`update "NarevoUser" set "deletedAccountAt" = $2 where "id" = $1`, [
      anna.id,
      new Date(Date.now() - days * 86_400_000).toISOString(),
    ]);
  await pass(29);
  await clearAccounts(server.db);
  await server.media.purge();
  expect(await server.db.query('select 1 from "MediaFile" where "name" = $1', [file])).toHaveLength(1);
  await pass(31);
  await clearAccounts(server.db);
  await server.media.purge();

  // By then people have long heard of the moments that were added.
  await server.db.query(`delete from "Job" where "kind" = 'moments'`);
  const tables = await server.db.query<{ name: string }>(
    `select table_name as name from information_schema.tables where table_schema = 'public' and table_type = 'BASE TABLE'`,
  );
  const left = [];
  for (const { name } of tables)
    for (const row of await server.db.query(`select to_json(t)::text as "text" from "${name}" t`))
      if (String(row['text']).includes(anna.id) || String(row['text']).includes(made['hers']!))
        left.push([name, row['text']]);
  expect(left).toEqual([]);
  expect(await server.db.query('select 1 from "MediaFile" where "name" = $1', [file])).toEqual([]);
  expect(await reason(accounts.signUp(anna.email, password, 'Another Anna', 'en-us'))).toBe('ok');
  expect(await bo.graphql(`{ getNarevoStorybook(id: "${made['his']}") { numberActiveMoments } }`)).toEqual({
    getNarevoStorybook: { numberActiveMoments: 1 },
  });
});

test('a team ends with its owner for good, and so does what those who ran it know of children in other teams', async () => {
  const [owner, parent, admin] = [
    await server.person('Olive'),
    await server.person('Petra'),
    await server.person('Mona'),
  ];
  const [kim, tom] = [await server.person('Kim'), await server.person('Tom')];
  const ids = [kim.id, tom.id];
  await server.db.query(`update "NarevoUser" set "acccountType" = 'child', "parentId" = $1 where "id" = any($2)`, [
    parent.id,
    ids,
  ]);
  await server.db.query('update "Account" set "passwordBy" = $1 where "id" = any($2)', [admin.id, ids]);
  const [ending, other] = [
    await storeRow(server.db, 'NarevoTeam', { createdByUserId: owner.id }),
    await storeRow(server.db, 'NarevoTeam', { createdByUserId: parent.id }),
  ];
  const role = { teamId: ending, parentId: admin.id, roleId: 'narevo-team-admin' };
  await storeRow(server.db, 'NarevoParentTeams', role);
  for (const userId of ids) await storeRow(server.db, 'NarevoTeamUsers', { teamId: ending, userId });
  await storeRow(server.db, 'NarevoTeamUsers', { teamId: other, userId: kim.id });
  await server.db.query(
    `update "NarevoUser" set "isDeleted" = true, "deletedAccountAt" = '2020-01-01' where "id" = $1`,
    [owner.id],
  );
  await clearAccounts(server.db);
  const needing = 'select "id" from "NarevoUser" where "needsPassword" and "id" = any($1)';
  expect(await server.db.query(needing, [ids])).toEqual([{ id: kim.id }]);
  // Nobody could give a new one to a child that is in no team any more: its parent account hears it.
  const choosing = `select "id" from "Account" where "passwordState" = 'temporary'`;
  await vi.waitFor(async () => expect(await server.db.query(choosing)).toEqual([{ id: tom.id }]));
});
