/*
 * Runs a real server against a real database and checks through HTTP how sign-in, codes, sessions
 * and device keys are guarded. Requests go out either by plain fetch, with a chosen network
 * address, or through the app's own account functions, whose device modules are replaced by a
 * shared fake phone. Limits are reached without waiting: a test lets the server write its rows in
 * "Attempt" first and then fills or shifts their times in the database. What both output streams
 * say is gathered from the start, and the last test searches it for secrets, so it has to run
 * after the others.
 */
import { randomUUID } from 'node:crypto';

import { afterAll, beforeAll, beforeEach, describe, expect, test, vi } from 'vitest';
import { WebSocket } from 'ws';

import * as accounts from '../../src/cloud/accounts.ts';
import { enrolDevice, signInWithDevice } from '../../src/cloud/accountsDevice.ts';
import { answerQuestion, type Question } from '../../src/device/biometricKey.ts';
import { startServer, type Running } from '../app.ts';
import { readSettings } from '../settings.ts';
import { password } from '../testing/account.ts';
import { testServer, type TestServer } from '../testing/index.ts';
import { phone, reason } from '../testing/phone.ts';
import { expectAlike } from '../testing/work.ts';
import { Sessions } from './session.ts';

// Vitest lifts these calls above the imports, so accounts.ts already gets the replacements when it
// loads. Most lead to the same module, and so to the one `phone` object that the tests read and
// set.
vi.mock('../../src/device/config.ts', () => import('../testing/phone.ts'));
vi.mock('../../src/device/secrets', () => import('../testing/phone.ts'));
vi.mock('../../src/device/storage.ts', () => import('../testing/phone.ts'));
vi.mock('../../src/device/sessionToken', () => import('../testing/phone.ts'));
vi.mock('../../src/device/random', () => import('node:crypto'));
vi.mock('../../src/device/biometric', () => import('../testing/phone.ts'));

const output: string[] = [];
let server: TestServer;
let second: Running;

beforeAll(async () => {
  // The streams are tapped before the servers start, so that what they log while starting is
  // gathered too.
  for (const stream of [process.stdout, process.stderr]) {
    // Bound before the spy takes its place: calling stream.write inside the spy would call the spy
    // again without end.
    const write = stream.write.bind(stream) as (text: string) => boolean;
    vi.spyOn(stream, 'write').mockImplementation((text) => {
      output.push(String(text));
      return write(String(text));
    });
  }
  // Goes with `from` below: with one proxy in front, the last address in x-forwarded-for is the
  // one that counts.
  server = await testServer({ PROXIES: '1' });
  const { connectionString } = server.db.pool.options;
  // Port 0 lets the system choose a free one. The second server gets the database of the first, so
  // whatever one knows of the other's sessions has to come through there.
  second = await startServer(
    readSettings({ PORT: '0', DATABASE_URL: connectionString, NODE_ENV: 'test', SEED: 'none', DATA_DIR: '/nowhere' }),
  );
  phone.url = server.url;
});
afterAll(async () => {
  await second.stop();
  await server.stop();
  vi.restoreAllMocks();
});
// The fake phone outlives each test. Without this, a token or key of the test before would still
// be on it.
beforeEach(() => {
  phone.token = null;
  delete phone.key;
});

/**
 * The origin is the server's own unless `headers` names another, since those are spread last.
 * Redirects aren't followed, so that a test sees the status of the first answer.
 */
const post = (path: string, body: object, headers: Record<string, string> = {}, url = server.url) =>
  fetch(url + path, {
    method: 'POST',
    headers: { 'content-type': 'application/json', origin: url, ...headers },
    body: JSON.stringify(body),
    redirect: 'manual',
  });
const from = (address: string) => ({ 'x-forwarded-for': `198.51.100.1, ${address}` });

describe('wrong passwords', () => {
  // Gives the error code of the answer, or 'ok' if it has none. It sends no device, so each guess
  // comes from a stranger even if the same person has signed in before.
  const guess = async (email: string, given: string, address: string) =>
    (
      (await (await post('/api/auth/sign-in/email', { email, password: given }, from(address))).json()) as {
        code?: string;
      }
    ).code ?? 'ok';

  // Time passes by moving what was counted into the past, in every row at once. The clocks of
  // server and database stay as they are.
  const later = (minutes: number) =>
    server.db.query(
      `update "Attempt" set "times" = array(select t - make_interval(mins => $1) from unnest("times") t)`,
      [minutes],
    );

  test('close an account to a network after ten in five minutes, for a quarter of an hour', async () => {
    const { email } = await server.person('Anna');
    const other = await server.person('Otto');
    // Sent together on purpose: a count that was read first and written later would let more than
    // ten through. Exactly ten may hear that the password is wrong; the other two must not.
    const guesses = await Promise.all(
      Array.from({ length: 12 }, (_, at) => guess(email, `guess ${at}`, '203.0.113.1')),
    );
    expect(guesses.filter((code) => code === 'INVALID_EMAIL_OR_PASSWORD')).toHaveLength(10);
    // Capitals in the address don't open a second count, and the right password doesn't help while
    // the lock lasts. The next two lines show that it holds for this pair of network and account
    // only.
    expect(await guess(email.toUpperCase(), password, '203.0.113.1')).toBe('LOCKED');
    expect(await guess(email, password, '192.0.2.1')).toBe('ok');
    expect(await guess(other.email, password, '203.0.113.1')).toBe('ok');
    // 14 minutes are still within the quarter of an hour, 14 + 2 = 16 are past it. The refused try
    // in between doesn't make the lock start anew.
    await later(14);
    expect(await guess(email, password, '203.0.113.1')).toBe('LOCKED');
    await later(2);
    expect(await guess(email, password, '203.0.113.1')).toBe('ok');
  });

  test('are few over a day, from wherever they come, and never keep out who is known', async () => {
    const { id, email } = await server.person('Anna');
    const signIn = async (headers: Record<string, string>) =>
      post('/api/auth/sign-in/email', { email, password }, { ...from('192.0.2.7'), ...headers });
    // The app is told its device in a header, a browser in a cookie. Both are kept for the end of
    // the test, where they have to open an account that is locked for strangers.
    const phoneOf = (await signIn({ 'x-client': 'app' })).headers.get('x-device')!;
    const browser = (await signIn({})).headers.getSetCookie().find((cookie) => cookie.startsWith('narevo.device'))!;
    expect(phoneOf + browser).not.toContain(id);
    // One network of strangers has its share, however long it goes on.
    const share = `update "Attempt" set "times" = array_fill(now() - interval '1 hour', array[20]) where "key" = $1`;
    // This guess makes the server write the daily row, whose key the test then looks up instead of
    // building the network part itself.
    await guess(email, 'wrong', '2001:db8:1:100::1');
    const [daily] = await server.db.query<{ key: string }>(
      `select "key" from "Attempt" where "key" like 'password daily %' and "key" like $1`,
      [`% ${email}`],
    );
    await server.db.query(share, [daily!.key]);
    // The two addresses share only 2001:db8:1, their first 48 bits, and still count as one
    // network. The twenty tries lie an hour back, outside the five minutes, so it is the day's
    // limit that answers here.
    expect(await guess(email, 'wrong', '2001:db8:1:9900::1')).toBe('LOCKED');
    expect(await guess(email, password, '192.0.2.1')).toBe('ok');
    for (let round = 0; round < 7; round++)
      await Promise.all(Array.from({ length: 30 }, (_, at) => guess(email, 'wrong', `203.0.113.${round * 30 + at}`)));
    expect(await guess(email, password, '192.0.2.1')).toBe('LOCKED');
    expect((await signIn({ 'x-client': 'app', 'x-device': phoneOf })).status).toBe(200);
    expect((await signIn({ cookie: browser.split(';')[0]! })).status).toBe(200);
    // Same length, but every character replaced: a made-up device is treated as a stranger.
    expect((await signIn({ 'x-client': 'app', 'x-device': phoneOf.replace(/./g, 'x') })).status).toBe(429);
  });

  test('on one device lock that device alone', async () => {
    const { email } = await server.person('Anna');
    const signIn = (given: string, device = '') =>
      post(
        '/api/auth/sign-in/email',
        { email, password: given },
        { ...from('192.0.2.8'), 'x-client': 'app', 'x-device': device },
      );
    // Neither sign-in names a device, so each gets one of its own, although both come from the
    // same address.
    const [lost, kept] = [await signIn(password), await signIn(password)].map(({ headers }) =>
      headers.get('x-device')!,
    );
    expect((await signIn('wrong', lost)).status).toBe(401);
    // The wrong guess before has written the row; its time is now repeated until there are ten.
    // The lock then has to hang on the device, since the other one signs in from the same address.
    await server.db.query(`update "Attempt" set "times" = array_fill("times"[1], array[10]) where "key" like $1`, [
      `password device % ${email}`,
    ]);
    expect((await signIn(password, lost)).status).toBe(429);
    const again = await signIn(password, kept);
    expect(again.status).toBe(200);
    // It stays the same device, however often somebody signs in on it.
    expect(again.headers.get('x-device')).toBe(kept);
  });

  test('of strangers use up the minute of their network, and nothing of whoever is known there', async () => {
    const anna = await server.person('Anna');
    const here = { ...from('192.0.2.50'), 'x-client': 'app' };
    const body = { email: anna.email, password };
    // Signing in first gives the device that is known later, and also writes the row that the
    // update below fills.
    const device = (await post('/api/auth/sign-in/email', body, here)).headers.get('x-device')!;
    // However long it takes here, these lie within a minute.
    await server.db.query(
      `update "Attempt" set "times" = array_fill(now() + interval '1 hour', array[39]) where "key" = '/sign-in/email 192.0.2.50'`,
    );
    // With 39 counted, this is the fortieth and still gets a proper answer; the next one is over
    // the minute's limit.
    expect(await guess('guess@example.com', 'wrong', '192.0.2.50')).toBe('INVALID_EMAIL_OR_PASSWORD');
    expect(await guess('guess@example.com', 'wrong', '192.0.2.50')).toBe('TOO_MANY_REQUESTS');
    const bearer = { authorization: `Bearer ${anna.token}` };
    for (const [more, status] of [
      [{}, 429],
      [{ 'x-device': device }, 200],
      // Being signed in is no way around it.
      [bearer, 429],
    ] as const)
      expect((await post('/api/auth/sign-in/email', body, { ...here, ...more })).status).toBe(status);
    // No token goes with these, so they count as a stranger's. They must leave the signed-in
    // person on the same address her own tries.
    await Promise.all(Array.from({ length: 21 }, () => post('/api/auth/own/password', { password: 'wrong' }, here)));
    expect((await post('/api/auth/own/password', { password }, { ...here, ...bearer })).status).toBe(200);
  });

  test('cannot be hidden behind another name', async () => {
    const [anna, mallory] = [await server.person('Anna'), await server.person('Mallory')];
    // No forwarded address is sent in this test, so the key holds 127.0.0.1. The result is
    // undefined while there is no row.
    const times = async () =>
      (
        await server.db.query<{ count: number }>(
          'select cardinality("times") as count from "Attempt" where "key" = $1',
          [`password 127.0.0.1 ${anna.email}`],
        )
      )[0]?.count;
    // The second address in the body must not draw the count to itself: the wrong guess belongs to
    // the account that was tried.
    await post('/api/auth/sign-in/email', { email: anna.email, newEmail: mallory.email, password: 'wrong' });
    expect(await times()).toBe(1);
    // Mallory changes her own password and names Anna's address beside it. That success must not
    // wipe out what was counted against Anna, so her count stays at 1.
    const changed = await post(
      '/api/auth/change-password',
      { email: anna.email, currentPassword: password, newPassword: 'another password' },
      { authorization: `Bearer ${mallory.token}`, 'x-client': 'app' },
    );
    expect(changed.status).toBe(200);
    expect(await times()).toBe(1);
  });

  test('that are not ten in a row do no harm', async () => {
    const { email } = await server.person('Anna');
    for (let round = 0; round < 2; round++) {
      await guess(email, 'wrong', '203.0.113.9');
      // Nine is the most that doesn't lock. The update needs a row to fill, hence the wrong guess
      // before it.
      await server.db.query(`update "Attempt" set "times" = array_fill("times"[1], array[9]) where "key" = $1`, [
        `password 203.0.113.9 ${email}`,
      ]);
      expect(await guess(email, password, '203.0.113.9')).toBe('ok');
    }
  });

  test('that were counted while the clock was ahead lock nobody once it is right', async () => {
    const { email } = await server.person('Anna');
    await guess(email, 'wrong', '203.0.113.10');
    // A hundred tries would be far beyond the limit for the network and for the whole account, so
    // the right password gets in only if times that lie ahead are left out.
    await server.db.query(
      `update "Attempt" set "times" = array_fill(now() + interval '40 days', array[100]) where "key" in ($1, $2)`,
      [`password 203.0.113.10 ${email}`, `password all ${email}`],
    );
    expect(await guess(email, password, '203.0.113.10')).toBe('ok');
  });

  test('tell neither by answer nor by time whether there is an account', async () => {
    const { email } = await server.person('Anna');
    const ask = async (name: string) => {
      // Every round starts without counted tries; otherwise the limits would soon change the
      // answer, and the two names could no longer be compared.
      await server.db.query('delete from "Attempt"');
      const began = performance.now();
      const response = await post('/api/auth/sign-in/email', { email: name, password: 'wrong' });
      return { said: `${response.status} ${await response.text()}`, time: performance.now() - began };
    };
    await expectAlike(ask, email, 'nobody@example.com');
  });
});

test('each network address may ask for a few accounts a minute, and an account gets a few codes, over a day too', async () => {
  const ask = async (address: string) =>
    (await post('/v1/verify', { userId: 'nobody@example.com' }, from(address))).status;
  const answers = [];
  // One after the other, so that the order of the answers is known: thirty pass and the 31st is
  // refused. The neighbour ::2 shares its first 64 bits and is refused with it, while an IPv4
  // address elsewhere isn't.
  for (let at = 0; at < 31; at++) answers.push(await ask('2001:db8::1'));
  expect(answers).toEqual([...Array<number>(30).fill(200), 429]);
  expect(await ask('2001:db8::2')).toBe(429);
  expect(await ask('203.0.113.77')).toBe(200);

  const { email } = await server.person('Anna');
  const codes = [];
  for (let at = 0; at < 6; at++) codes.push(await reason(accounts.forgot(email)));
  expect(codes.slice(-2)).toEqual(['tooMany', 'tooMany']);
  // Puts the counted codes an hour back, out of reach of the short limit but still within the day.
  // Four leave room for a fifth; with five there, the next is refused.
  const earlier = (count: number) =>
    server.db.query(
      `update "Attempt" set "times" = array_fill(now() - interval '1 hour', array[$2::int]) where "key" ~ '^(few )?codes ' and "key" like $1`,
      [`% ${email}`, count],
    );
  await earlier(4);
  expect(await reason(accounts.forgot(email))).toBe('ok');
  await earlier(5);
  expect(await reason(accounts.forgot(email))).toBe('tooMany');
  // That was one network of strangers. Its owner's is another, and so is a new account with the address.
  const forgot = (address: string, path = 'email-otp/request-password-reset', to = email) =>
    post(`/api/auth/${path}`, { email: to, name: 'Anna', password }, from(address));
  expect((await forgot('203.0.113.78')).status).toBe(200);
  const [name, fresh] = [randomUUID(), randomUUID()];
  // What follows a plus sign doesn't make another mailbox: six such addresses use up the share of
  // the plain one. A fresh name from the same network passes, and so does the same name from
  // another network.
  for (let at = 0; at < 6; at++) await forgot('203.0.113.79', 'sign-up/email', `${name}+${at}@example.com`);
  expect((await forgot('203.0.113.79', 'sign-up/email', `${name}@example.com`)).status).toBe(429);
  expect((await forgot('203.0.113.79', 'sign-up/email', `${fresh}@example.com`)).status).toBe(200);
  expect((await forgot('203.0.113.80', 'sign-up/email', `${name}@example.com`)).status).toBe(200);
});

test.each([
  ['request-password-reset', 'email'],
  ['request-email-change', 'newEmail'],
])(
  'a code that %s sends goes to the address that it is for, whatever the request says besides',
  async (path, field) => {
    const [victim, eve] = [await server.person('Anna'), await server.person('Eve')];
    // A reset goes to an address that has an account, a change to one that has none yet.
    const address = field === 'email' ? victim.email : `new.${victim.email}`;
    const before = await server.outbox.last(eve.email);
    const asked = await eve.fetch(`/api/auth/email-otp/${path}`, {
      method: 'POST',
      headers: { 'content-type': 'application/json', 'x-client': 'app', 'x-login': encodeURIComponent(eve.email) },
      body: JSON.stringify({ [field]: address }),
    });
    expect(asked.status).toBe(200);
    // The mail may arrive after the answer, so the outbox is asked until it is there. Eve's is
    // compared only then, when a copy gone astray would have had its time too.
    await vi.waitFor(async () => expect((await server.outbox.last(address)).length).toBe(field === 'email' ? 2 : 1));
    expect(await server.outbox.last(eve.email)).toEqual(before);
  },
);

test('a text that cannot be stored is refused, and one that only looks like it is not', async () => {
  const { token } = await server.person('Anna');
  const signOut = async (device: string) =>
    (await post('/api/auth/sign-out', { device }, { authorization: `Bearer ${token}`, 'x-client': 'app' })).status;
  // The first is a real null character, which PostgreSQL can't keep in a text. The second is a
  // backslash and the five characters u0000, which is harmless, though a search in the raw JSON
  // could take it for the first.
  expect([await signOut('\0'), await signOut('\\u0000')]).toEqual([400, 200]);
});

test('addresses and numbers find people, a few dozen at once and some hundreds a day', async () => {
  const [anna, mallory] = [await server.person('Anna'), await server.person('Mallory')];
  // `count` includes Anna's address, so `find(31)` asks for her and thirty others.
  const find = async (count: number, text = (at: number) => `guess${at}@example.com`) => {
    const or = [
      { email: { eq: anna.email } },
      ...Array.from({ length: count - 1 }, (_, at) => ({ email: { eq: text(at) } })),
    ];
    const query = `query ($filter: ModelNarevoUserFilterInput) { listNarevoUsers(filter: $filter) { items { id } } }`;
    return (await mallory.refusal(query, { filter: { or } })) || 'found';
  };
  const number = '{ userByPhoneNumber(phoneNumber: "+12025550123") { items { id } } }';
  expect(await find(31)).toBe('tooMany');
  // 'ann' is no whole address, so 39 of these don't count as guesses at people.
  expect(await find(40, () => 'ann')).toBe('found');
  for (let at = 0; at < 9; at++) expect(await find(30)).toBe('found');
  // 9 × 30 + 29 = 299, and Anna's address in the search for 'ann' makes 300. The telephone number
  // that follows would be one more and is refused: numbers and addresses share one count.
  expect(await find(29)).toBe('found');
  expect(await mallory.refusal(number)).toBe('tooMany');
  expect(await mallory.refusal('{ listNarevoUsers { items { id } } }')).toBe('');
  expect(await anna.refusal(number)).toBe('');
});

test('friends who sign up one after the other from one place earn stars a few times a day', async () => {
  const anna = await server.person('Anna');
  const here = { ...from('203.0.113.99'), 'x-client': 'app' };
  const signUp = async (email: string) => {
    await post('/api/auth/sign-up/email', { email, password, name: 'Friend' }, here);
    const body = { email, password, otp: await server.outboxCode(email), invitedBy: anna.id };
    return (await (await post('/api/auth/email-otp/verify-email', body, here)).json()) as { invited?: boolean };
  };
  expect(await signUp('first.friend@example.com')).toMatchObject({ invited: true });
  // The first friend has written this row. Ten entries stand for ten friends from the same place,
  // after which the answer no longer says `invited`.
  await server.db.query(
    `update "Attempt" set "times" = array_fill("times"[1], array[10]) where "key" = 'friends 203.0.113.99'`,
  );
  expect((await signUp('last.friend@example.com')).invited).toBeUndefined();
});

test('a session that ends is over on every server at once, and its web socket is closed', async () => {
  const anna = await server.person('Anna');
  // Asks the second server, while the phone signs out at the first.
  const isKnown = async () => {
    const response = await post(
      '/graphql',
      { query: '{ __typename }' },
      { authorization: `Bearer ${anna.token}` },
      second.url,
    );
    return response.status !== 401;
  };
  expect(await isKnown()).toBe(true);
  const socket = new WebSocket(`${second.url.replace('http', 'ws')}/graphql`, 'graphql-transport-ws');
  await new Promise((resolve) => socket.once('open', resolve));
  socket.send(JSON.stringify({ type: 'connection_init', payload: { authorization: `Bearer ${anna.token}` } }));
  // Waits for the answer to connection_init. Signing out earlier could come before the socket
  // belongs to the session, and then nothing would close it.
  await new Promise((resolve) => socket.once('message', resolve));
  // Listens before signing out, as the socket may be closed before `signOut` returns.
  const closed = new Promise((resolve) => socket.once('close', resolve));

  phone.token = anna.token;
  expect(await reason(accounts.signOut())).toBe('ok');
  expect(await closed).toBe(4403);
  expect(await isKnown()).toBe(false);
});

describe('a device with its own key', () => {
  const enrolled = async () => {
    const person = await server.person('Anna');
    phone.token = person.token;
    expect(await reason(enrolDevice('for Narevo'))).toBe('ok');
    return person;
  };

  test('signs in with it', async () => {
    const { id } = await enrolled();
    // Without this, the session from enrolling would still be there and the test would prove
    // nothing about the key.
    await accounts.signOut();
    expect(await signInWithDevice('for Narevo')).toMatchObject({ ok: true, user: { username: id } });
    expect(await accounts.currentSession()).toMatchObject({ user: { username: id } });
  });

  test.each<[string, (person: { email: string }) => Promise<unknown>]>([
    ['a new password', () => accounts.changePassword(password, 'another password')],
    ['signing out everywhere', () => accounts.signOut({ everywhere: true })],
    [
      'a reset password',
      async ({ email }) => {
        // Earlier messages may hold codes too. With them gone, `outboxCode` can only find the one
        // for this reset.
        await server.db.query('delete from "Message"');
        await accounts.forgot(email);
        await accounts.reset(email, await server.outboxCode(email), 'another password');
      },
    ],
  ])('has to enrol again after %s', async (_, change) => {
    const person = await enrolled();
    // The token from before the change, kept because the change may put another on the phone. At
    // the end it must no longer lead to anybody.
    const elsewhere = phone.token;
    await change(person);
    phone.token = null;
    expect(await reason(signInWithDevice('for Narevo'))).toBe('noDeviceKey');
    phone.token = elsewhere;
    expect(await accounts.currentSession()).toMatchObject({ user: null });
  });

  test('gets a fresh question each time, and only its own answer to it counts', async () => {
    await enrolled();
    const key = phone.key!;
    const ask = async () => {
      const response = await fetch(`${server.url}/api/auth/passkey/generate-authenticate-options`, {
        headers: { 'x-client': 'app' },
      });
      return { question: (await response.json()) as Question, challenge: response.headers.get('x-challenge')! };
    };
    const answer = async (challenge: string, response: object) =>
      (
        await post(
          '/api/auth/passkey/verify-authentication',
          { response },
          { 'x-client': 'app', 'x-challenge': challenge },
        )
      ).status;
    const [first, next] = [await ask(), await ask()];
    expect(first.question.challenge).not.toBe(next.question.challenge);

    const right = answerQuestion(first.question, server.url, key);
    const { signature } = answerQuestion(next.question, server.url, key).response;
    // The answer is right, but for the first question, and is sent with the second.
    expect(await answer(next.challenge, right)).toBeGreaterThanOrEqual(400);
    expect(
      await answer((await ask()).challenge, { ...right, response: { ...right.response, signature } }),
    ).toBeGreaterThanOrEqual(400);
    // The refusals before used other challenges, so the first is still open. It works once; the
    // same answer sent again is refused.
    expect(await answer(first.challenge, right)).toBe(200);
    expect(await answer(first.challenge, right)).toBeGreaterThanOrEqual(400);
    const other = await ask();
    expect(
      await answer(other.challenge, answerQuestion(other.question, 'https://elsewhere.example', key)),
    ).toBeGreaterThanOrEqual(400);
    const stolen = await ask();
    // The id of the real key with a secret of 32 other bytes: knowing which key somebody has isn't
    // enough.
    const forged = { id: key.id, secret: Buffer.from(randomUUID().slice(0, 32)).toString('base64url') };
    expect(await answer(stolen.challenge, answerQuestion(stolen.question, server.url, forged))).toBeGreaterThanOrEqual(
      400,
    );
  });
});

test('a browser gets its session as a cookie that no script can read, and nowhere else', async () => {
  const { email } = await server.person('Anna');
  const response = await post(
    '/api/auth/sign-in/email',
    { email, password },
    { 'sec-fetch-site': 'same-origin', 'x-client': 'app' },
  );
  const cookie = response.headers.get('set-cookie')!;
  expect(cookie).toMatch(/HttpOnly/i);
  expect(cookie).toMatch(/SameSite=Lax/i);
  expect(response.headers.has('set-auth-token')).toBe(false);
  // The cookie holds the token, a dot and more after it; only the part before the dot is looked
  // for in the answers.
  const token = decodeURIComponent(/=([^;]+)/.exec(cookie)![1]!).split('.')[0]!;
  expect(await response.text()).not.toContain(token);
  const session = await fetch(`${server.url}/api/auth/get-session`, { headers: { cookie: cookie.split(';')[0]! } });
  expect(await session.text()).not.toContain(token);
});

test('a browser’s cookie counts for pages of this server only', async () => {
  const { email } = await server.person('Anna');
  const signedIn = await post('/api/auth/sign-in/email', { email, password });
  const cookie = signedIn.headers.get('set-cookie')!.split(';')[0]!;
  const write = async (origin: string) => (await post('/v1/links', {}, { cookie, origin })).status;
  expect(await write(server.url)).toBe(200);
  // Another site, another port on the own machine, and 'null', which browsers send for pages
  // without an origin of their own. With these the cookie is passed over, as if nobody were signed
  // in.
  for (const origin of ['https://elsewhere.example', 'http://localhost:1', 'null'])
    expect(await write(origin)).toBe(401);
  expect((await post('/api/auth/sign-out', {}, { cookie, origin: 'https://elsewhere.example' })).status).toBe(403);
});

test.each([
  '/sign-in/email-otp',
  '/update-user',
  '/delete-user',
  '/list-sessions',
  '/sign-in/phone-number',
  '/verify-password',
  '/reset-password',
])('the library’s %s is closed', async (path) => expect((await post(`/api/auth${path}`, {})).status).toBe(404));

test('while the database is away, people are told to come back, not that something is broken', async () => {
  // The lookup of the session fails as it would without a database. It must not end as "not signed
  // in", which would send people to sign in again for no reason.
  const sessions = new Sessions(() => Promise.reject(new Error('Failed to get session')), undefined);
  const asked = sessions.whoIs(new Headers({ authorization: 'Bearer some token' }));
  await expect(asked).rejects.toMatchObject({ code: 'unavailable' });
});

test('no password, code or token comes into the log', async () => {
  // Session tokens and the six digits in each message come from the database, as the server made
  // them itself. The two passwords are added by hand, because the tests chose them.
  const secrets = await server.db.query<{ secret: string }>(
    `select "token" as secret from "AccountSession" union select substring("body" from '\\d{6}') from "Message"`,
  );
  const written = output.join('');
  for (const secret of [password, 'another password', ...secrets.map((row) => row.secret)])
    expect(written).not.toContain(secret);
});
