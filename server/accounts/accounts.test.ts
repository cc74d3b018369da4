import { randomUUID } from 'node:crypto';

import { afterAll, beforeAll, beforeEach, describe, expect, test, vi } from 'vitest';

import * as accounts from '../../src/cloud/accounts.ts';
import { password } from '../testing/account.ts';
import { testServer, type Person, type TestServer } from '../testing/index.ts';
import { phone, reason } from '../testing/phone.ts';
import { clearAccounts } from './sweep.ts';

// The app's own client, as it runs on a phone.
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
beforeEach(() => {
  phone.token = null;
});

const newEmail = () => `anna.${randomUUID().slice(0, 8)}@example.com`;
let numbers = 0;
const newPhone = () => `+1202555${String(1000 + numbers++)}`;

/** Somebody who has signed up, confirmed and signed out again. */
async function account(login = newEmail()) {
  await accounts.signUp(login, password, 'Anna', 'de');
  const confirmed = await accounts.confirm({ username: login, password }, await server.outboxCode(login));
  if (!confirmed.ok) throw new Error(confirmed.reason);
  await accounts.signOut();
  return { login, id: confirmed.user.username };
}

async function starsOf(userId: string): Promise<number | undefined> {
  const [balance] = await server.db.query<{ starBalance: number }>(
    'select "starBalance" from "NarevoUserRewardBalance" where "userId" = $1',
    [userId],
  );
  return balance?.starBalance;
}

describe.each([
  ['an e-mail address', newEmail],
  ['a phone number', newPhone],
])('with %s', (_, newLogin) => {
  test('one signs up, confirms with the code, and is signed in with a record of one’s own', async () => {
    const login = newLogin();
    const owner = await server.person('Olga');
    const input = { id: `for${login}`, userId: owner.id, name: 'Letters', astate: 'private' };
    await owner.graphql(
      'mutation ($input: CreateNarevoStorybookInput!) { createNarevoStorybook(input: $input) { id } }',
      { input },
    );
    await server.db.query(
      `insert into "NarevoStorybookSharesAndInvites" ("id", "storybookId", "permission", "shareFromUserID", "sharedToEmailAddress", "sharedToPhoneNumber")
       values ($1, $5, 'read_storybook', $2, $3, $4)`,
      [login, owner.id, login.toUpperCase(), login.replace(/(\d{3})/, '$1 '), input.id],
    );
    expect(await accounts.signUp(login, password, 'Anna Bell', 'fr')).toMatchObject({ ok: true });
    expect(await accounts.pendingSignUp.get()).toEqual({ username: login, password });
    expect(await reason(accounts.signIn(login, password))).toBe('unconfirmed');
    expect(await accounts.accountStatus(login)).toMatchObject({ userExists: false });

    const code = await server.outboxCode(login);
    const wrong = code === '000000' ? '111111' : '000000';
    expect(await reason(accounts.confirm({ username: login, password }, wrong))).toBe('codeWrong');
    const confirmed = await accounts.confirm({ username: login, password }, code);
    if (!confirmed.ok) throw new Error(confirmed.reason);
    expect(await accounts.pendingSignUp.get()).toBeNull();
    expect(await accounts.currentSession()).toEqual({ ok: true, user: confirmed.user });

    const id = confirmed.user.username;
    const byPhone = login.startsWith('+');
    const [record] = await server.db.query('select * from "NarevoUser" where "id" = $1', [id]);
    expect(record).toMatchObject({
      fullName: 'Anna Bell',
      languageCodeId: 'fr',
      email: byPhone ? `${login}@phone.narevo.invalid` : login,
      phoneNumber: byPhone ? login : '+',
      isEmailVerified: !byPhone,
      isMobileVerified: byPhone,
    });
    expect(await starsOf(id)).toBe(0);
    expect(
      await server.db.query('select "shareToUserID" as id from "NarevoStorybookSharesAndInvites" where "id" = $1', [
        login,
      ]),
    ).toEqual([{ id }]);
    expect(await server.db.query('select "description" from "NarevoNotification" where "userId" = $1', [id])).toEqual([
      { description: 'Olga shared a journal Letters' },
    ]);
  });

  test('one signs out and in again, and replaces a forgotten password', async () => {
    const { login, id } = await account(newLogin());
    expect(await accounts.currentSession()).toEqual({ ok: true, user: null });
    expect(await accounts.signIn(login, password)).toMatchObject({ ok: true, user: { username: id } });

    await server.db.query('delete from "Message"');
    expect(await reason(accounts.forgot(login))).toBe('ok');
    const code = await server.outboxCode(login);
    expect(await reason(accounts.reset(login, code, 'short'))).toBe('weakPassword');
    expect(await reason(accounts.reset(login, code, 'another password'))).toBe('ok');
    expect(await reason(accounts.reset(login, code, 'a third password'))).toBe('codeWrong');
    expect(await accounts.currentSession()).toEqual({ ok: true, user: null });
    expect(await reason(accounts.signIn(login, password))).toBe('wrongPassword');
    expect(await reason(accounts.signIn(login, 'another password'))).toBe('ok');
  });
});

describe('an account in trouble says what to do about it', () => {
  const wrong = 'not the password';
  let login: string;
  let id: string;
  beforeAll(async () => {
    ({ login, id } = await account());
  });
  const set = async (...changes: string[]) => {
    const before = [
      `update "Account" set "passwordState" = null where "id" = $1`,
      `update "NarevoUser" set "isDeleted" = null, "deletedAccountAt" = null where "id" = $1`,
    ];
    for (const change of [...before, ...changes]) await server.db.query(change, [id]);
    await server.db.query('delete from "Attempt"');
  };

  test.each<[accounts.Reason, accounts.Reason, string[]]>([
    ['wrongPassword', 'exists', []],
    [
      'deleted',
      'deleted',
      [`update "NarevoUser" set "isDeleted" = true, "deletedAccountAt" = '2030-01-01T00:00:00.000Z' where "id" = $1`],
    ],
    ['socialOnly', 'socialOnly', [`update "AccountWay" set "providerId" = 'google' where "userId" = $1`]],
    ['legacy', 'legacy', [`delete from "AccountWay" where "userId" = $1`]],
  ])('%s, or %s to who signs up with it', async (atSignIn, atSignUp, changes) => {
    await set(...changes);
    expect(await reason(accounts.signIn(login, wrong))).toBe(atSignIn);
    expect(await reason(accounts.signUp(login, password, 'Anna', 'de'))).toBe(atSignUp);
    expect(await reason(accounts.forgot(login))).toBe(
      atSignIn === 'wrongPassword' || atSignIn === 'legacy' ? 'ok' : atSignIn,
    );
    expect(phone.token).toBeNull();
  });

  test('and an account from an earlier system gets its first password by a code', async () => {
    await set();
    await server.db.query('delete from "Message"');
    await accounts.forgot(login);
    expect(await reason(accounts.reset(login, await server.outboxCode(login), password))).toBe('ok');
    expect(await accounts.signIn(login, password)).toMatchObject({ ok: true, user: { username: id } });
  });

  test('the right password opens neither a deleted account nor one that needs another', async () => {
    await set(`update "NarevoUser" set "isDeleted" = true where "id" = $1`);
    expect(await reason(accounts.signIn(login, password))).toBe('deleted');
    await set(`update "Account" set "passwordState" = 'expired' where "id" = $1`);
    expect(await reason(accounts.signIn(login, password))).toBe('resetNeeded');
    await set(`update "Account" set "passwordState" = 'temporary' where "id" = $1`);
    expect(await reason(accounts.signIn(login, password))).toBe('newPasswordNeeded');
    expect(phone.token).toBeNull();
    expect(await reason(accounts.signIn(login, password, password))).toBe('newPasswordNeeded');
    expect(await reason(accounts.signIn(login, password, 'short'))).toBe('weakPassword');
    expect(await reason(accounts.signIn(login, password, 'one of my own'))).toBe('ok');
    expect(await reason(accounts.signIn(login, 'one of my own'))).toBe('ok');
  });

  test('and where there is none, one can sign up', async () => {
    expect(await reason(accounts.signIn(newEmail(), password))).toBe('unknown');
    expect(await reason(accounts.forgot(newEmail()))).toBe('unknown');
    for (const nobody of ['anna', 'юлия@example.com', '+12025550123@phone.narevo.invalid'])
      expect(await reason(accounts.signIn(nobody, password))).toBe('invalidLogin');
    expect(await reason(accounts.signUp('anna@müller.example', password, 'Anna', 'de'))).toBe('invalidLogin');
    expect(await reason(accounts.signUp(newEmail(), 'short', 'Anna', 'de'))).toBe('weakPassword');
  });
});

test('only who signed up with an address can confirm it, and a sign-up without confirmation blocks nobody', async () => {
  const login = newEmail();
  await accounts.signUp(login, 'the password of a stranger', 'Mallory', 'en-us');
  const first = await server.outboxCode(login);
  await server.db.query('delete from "Message"');
  expect(await reason(accounts.signUp(login, password, 'Anna', 'de'))).toBe('ok');
  const code = await server.outboxCode(login);
  if (first !== code) expect(await reason(accounts.confirm({ username: login, password }, first))).toBe('codeWrong');
  expect(await reason(accounts.confirm({ username: login, password: 'the password of a stranger' }, code))).toBe(
    'wrongPassword',
  );
  expect(await reason(accounts.confirm({ username: login, password }, code))).toBe('ok');
  // The answer was lost: trying again signs in.
  phone.token = null;
  expect(await reason(accounts.confirm({ username: login, password }, code))).toBe('ok');
  expect(phone.token).toBeTruthy();
});

test('strangers who ask about an account again and again keep nobody from a new password', async () => {
  const { login } = await account();
  await Promise.all(Array.from({ length: 100 }, () => accounts.accountStatus(login)));
  expect(await reason(accounts.accountStatus(login))).toBe('tooMany');
  expect(await reason(accounts.forgot(login))).toBe('ok');
});

test('no stranger uses up the code by which somebody chooses a new password', async () => {
  const { login } = await account();
  await server.db.query('delete from "Message"');
  await accounts.forgot(login);
  const otp = await server.outboxCode(login);
  const wrong = otp === '000000' ? '111111' : '000000';
  const codes = [];
  for (let at = 0; at < 6; at++) {
    const body = JSON.stringify({ email: login, otp: wrong, password: 'a guess at best' });
    const init = { method: 'POST', headers: { 'content-type': 'application/json', 'x-client': 'app' }, body };
    const answer = await fetch(`${server.url}/api/auth/email-otp/reset-password`, init);
    codes.push(((await answer.json()) as { code: string }).code);
  }
  expect(codes).toEqual([...Array<string>(4).fill('INVALID_OTP'), 'TOO_MANY_TRIES', 'TOO_MANY_TRIES']);
  expect(await reason(accounts.reset(login, otp, 'chosen by its owner'))).toBe('ok');
});

test('an invitation earns both people their stars with the confirmation, and lets in only whom it was sent to', async () => {
  const owner = await server.person('Olga');
  const { team } = await owner.graphql<{ team: { id: string } }>(
    `mutation { team: createNarevoTeam(input: { createdByUserId: "${owner.id}", acccountType: "adults" }) { id } }`,
  );
  const teamId = team.id;
  const join = async (invited: boolean) => {
    const login = newPhone();
    const invitation = randomUUID();
    await owner.graphql(
      'mutation ($input: CreateNarevoTeamInvitesInput!) { createNarevoTeamInvites(input: $input) { id } }',
      { input: { id: invitation, teamId, emailOrPhone: invited ? login : 'somebody.else@example.com' } },
    );
    await accounts.signUp(login, password, 'Anna', 'de');
    const confirmed = await accounts.confirm({ username: login, password }, await server.outboxCode(login), {
      invitedBy: owner.id,
      team: teamId,
    });
    if (!confirmed.ok) throw new Error(confirmed.reason);
    const id = confirmed.user.username;
    const managers = await server.db.query(
      'select 1 from "NarevoParentTeams" where "parentId" = $1 and "teamId" = $2',
      [id, teamId],
    );
    const [{ status } = {}] = await server.db.query<{ status?: string }>(
      'select "status" from "NarevoTeamInvites" where "id" = $1',
      [invitation],
    );
    const referrals = await server.db.query(
      'select 1 from "NarevoUserReferral" where "referToUserId" = $1 and "referFromUserId" = $2',
      [id, owner.id],
    );
    const stars = await starsOf(id);
    return { referred: confirmed.invited, referrals: referrals.length, managers: managers.length, status, stars };
  };
  expect(await join(true)).toEqual({ referred: true, referrals: 1, managers: 1, status: 'joined', stars: 5 });
  expect(await join(false)).toEqual({ referred: true, referrals: 1, managers: 0, status: 'pending', stars: 5 });
  expect(await starsOf(owner.id)).toBe(10);
  // Of accounts that somebody makes up, only so many bring stars.
  await server.db.query(
    `insert into "NarevoUserReferral" ("id", "referFromUserId", "referToUserId", "created")
     select gen_random_uuid(), $1, gen_random_uuid(), $2 from generate_series(1, 100)`,
    [owner.id, new Date().toISOString()],
  );
  expect(await join(false)).toMatchObject({ referrals: 0, stars: 0 });
  expect(await starsOf(owner.id)).toBe(10);
  const query = `{ NarevoNotificationsByUser(userId: "${owner.id}") { items { callToAction targetUser { fullName } } } }`;
  const joined = { callToAction: 'referral_joined', targetUser: { fullName: 'Anna' } };
  const { NarevoNotificationsByUser: news } = await owner.graphql<{
    NarevoNotificationsByUser: { items: (typeof joined)[] };
  }>(query);
  expect(news.items.filter(({ callToAction }) => callToAction === joined.callToAction)).toEqual([joined, joined]);
});

test('another address or number becomes one’s own once its code is entered, and signs in too', async () => {
  const { login, id } = await account();
  const [number, taken] = [newPhone(), await account(newPhone())];
  await accounts.signIn(login, password);
  await server.db.query(`update "AccountSession" set "createdAt" = now() - interval '1 hour' where "userId" = $1`, [
    id,
  ]);
  expect(await reason(accounts.changeContact(number))).toBe('proofNeeded');
  await accounts.signIn(login, password);
  expect(await reason(accounts.changeContact(taken.login))).toBe('exists');
  expect(await reason(accounts.changeContact(number))).toBe('ok');
  expect(await reason(accounts.confirmContact(number, 'xxxxxx'))).toBe('codeWrong');
  expect(await accounts.confirmContact(number, await server.outboxCode(number))).toMatchObject({
    ok: true,
    user: { username: id, attributes: { email: login, phone_number: number } },
  });
  const [record] = await server.db.query('select * from "NarevoUser" where "id" = $1', [id]);
  expect(record).toMatchObject({ email: login, phoneNumber: number, isMobileVerified: true, isEmailVerified: true });
  await server.db.query('delete from "Message"');
  for (const name of [login, number]) {
    expect(await accounts.signIn(name, password)).toMatchObject({ ok: true, user: { username: id } });
    await accounts.forgot(name);
    expect(await server.outboxCode(name)).toBeTruthy();
  }

  // Somebody with a number adds an address, and then another number.
  const [address, other] = [newEmail(), newPhone()];
  await accounts.signIn(taken.login, password);
  for (const contact of [address, other]) {
    await accounts.changeContact(contact);
    expect(await reason(accounts.confirmContact(contact, await server.outboxCode(contact)))).toBe('ok');
  }
  for (const name of [address, other])
    expect(await accounts.signIn(name, password)).toMatchObject({ user: { username: taken.id } });
  expect(await reason(accounts.signIn(taken.login, password))).toBe('unknown');
});

test('another address of one’s own neither takes from what one may do, nor leads back to where one was shown out', async () => {
  const [owner, editor, former] = [
    await server.person('Olga'),
    await server.person('Emil'),
    await server.person('Fred'),
  ];
  const [id, shares] = [randomUUID(), 'NarevoStorybookSharesAndInvites'];
  const create = async (by: Person, type: string, input: object) => {
    const query = `mutation ($input: Create${type}Input!) { made: create${type}(input: $input) { id } }`;
    return (await by.graphql<{ made: { id: string } }>(query, { input })).made.id;
  };
  await create(owner, 'NarevoStorybook', { id, userId: owner.id, name: 'Letters', astate: 'private' });
  const share = (by: Person, to: object, permission: string) =>
    create(by, shares, { storybookId: id, shareFromUserID: by.id, permission, ...to });
  await share(owner, { shareToUserID: editor.id }, 'edit_storybook');
  const held = await share(owner, { shareToUserID: former.id }, 'edit_storybook');
  const [ofEditor, ofFormer] = [newEmail(), newEmail()];
  await share(owner, { sharedToEmailAddress: ofEditor }, 'read_storybook');
  await share(former, { sharedToEmailAddress: ofFormer }, 'edit_storybook');
  await owner.graphql(`mutation { delete${shares}(input: { id: "${held}" }) { id } }`);

  const roles = [];
  for (const [person, address] of [
    [editor, ofEditor],
    [former, ofFormer],
  ] as const) {
    phone.token = person.token;
    await accounts.changeContact(address);
    expect(await reason(accounts.confirmContact(address, await server.outboxCode(address)))).toBe('ok');
    const { found } = await person.graphql<{ found: { may: { role: string | null } } }>(
      `{ found: getNarevoStorybook(id: "${id}") { may { role } } }`,
    );
    roles.push(found.may.role);
  }
  expect(roles).toEqual(['editor', null]);
});

test('without a network nothing is taken for a refusal, and a sign-out is made up for', async () => {
  const { login, id } = await account();
  const device = randomUUID();
  const isMessaged = async () => {
    const found = await server.db.query(
      'select 1 from "NarevoMobiledevice" where "id" = $1 and "_deleted" is not true',
      [device],
    );
    return found.length === 1;
  };
  await server.db.query(
    'insert into "NarevoMobiledevice" ("id", "_author", "userId", "deviceToken", "_version") values ($1, $2, $2, $1, 1)',
    [device, id],
  );
  await accounts.signIn(login, password);
  const held = phone.token;
  phone.url = 'http://127.0.0.1:1';
  expect(await reason(accounts.currentSession())).toBe('offline');
  expect(await reason(accounts.signOut({ device }))).toBe('offline');
  expect([phone.token, await isMessaged()]).toEqual([null, true]);
  phone.url = server.url;
  expect(await accounts.currentSession()).toEqual({ ok: true, user: null });
  expect(await isMessaged()).toBe(false);
  phone.token = held;
  expect(await accounts.currentSession()).toEqual({ ok: true, user: null });
});

test('a sign-up that nobody confirms is gone after a week, an account stays', async () => {
  const [confirmed, forgotten] = [await account(), newEmail()];
  await accounts.signUp(forgotten, password, 'Anna', 'de');
  await server.db.query(`update "Account" set "createdAt" = now() - interval '8 days' where "email" in ($1, $2)`, [
    confirmed.login,
    forgotten,
  ]);
  await clearAccounts(server.db);
  expect(
    await server.db.query('select "email" from "Account" where "email" in ($1, $2)', [confirmed.login, forgotten]),
  ).toEqual([{ email: confirmed.login }]);
});

test('a job that was given up can be looked at for a month', async () => {
  await server.db.query(
    `insert into "Job" ("kind", "input", "due", "made") select kind, '{}', due::timestamptz, now() - age::interval
     from (values ('old', 'infinity', '31 days'), ('new', 'infinity', '29 days'), ('later', '2100-01-01', '31 days')) j(kind, due, age)`,
  );
  await clearAccounts(server.db);
  const left = await server.db.query<{ kind: string }>(
    `select "kind" from "Job" where "kind" in ('old', 'new', 'later') order by 1`,
  );
  expect(left.map(({ kind }) => kind)).toEqual(['later', 'new']);
});
