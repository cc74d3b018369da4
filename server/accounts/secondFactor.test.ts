import { base32 } from '@better-auth/utils/base32';
import { createOTP } from '@better-auth/utils/otp';
import { afterAll, beforeAll, beforeEach, describe, expect, test, vi } from 'vitest';

import * as accounts from '../../src/cloud/accounts.ts';
import { enrolDevice, signInWithDevice } from '../../src/cloud/accountsDevice.ts';
import * as security from '../../src/cloud/accountsSecurity.ts';
import { password } from '../testing/account.ts';
import { testServer, type Person, type TestServer } from '../testing/index.ts';
import { phone, reason } from '../testing/phone.ts';
import { expectAlike } from '../testing/work.ts';

vi.mock('../../src/device/config.ts', () => import('../testing/phone.ts'));
vi.mock('../../src/device/biometric', () => import('../testing/phone.ts'));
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
// The phone is shared by the tests, so a token left by the one before would make the next begin
// signed in as somebody else.
beforeEach(() => {
  phone.token = null;
});

/**
 * Counts on through the whole run: +12025552000, then +12025552001. A number confirmed in one test
 * belongs to that account, and using it again would be refused as taken.
 */
let numbers = 0;
const newNumber = () => `+1202555${String(2000 + numbers++)}`;

/** What an app shows now, showed before, or shows next. */
async function codeOf(secret: string, next = 0): Promise<string> {
  // Milliseconds until the app shows its next code. At 23 seconds into a step 7,000 are left, too
  // few for the code before, so the helper waits for the next step and takes the one that has just
  // gone by.
  const left = 30_000 - (Date.now() % 30_000);
  // The code before is good only as long as this one shows.
  if (next < 0 && left < 10_000) await new Promise((resolve) => setTimeout(resolve, left));
  // The secret arrives in base32, as an app would read it, and is decoded to the raw key first.
  // The counter is the number of 30-second steps since 1970, moved by `next`.
  return createOTP(base32.decode(secret)).hotp(Math.floor(Date.now() / 30_000) + next);
}
/** Not the code, whatever that is; each time another one. */
const wrong = (code: string, time = 0) => String((Number(code) + 111_111 + time) % 1_000_000).padStart(6, '0');

/** Somebody on their phone. */
async function anna(): Promise<Person> {
  const person = await server.person('Anna');
  // From here on calls go out as this person; a second person created later takes over the phone.
  phone.token = person.token;
  return person;
}

/**
 * Confirms with the code of the step before, because a code that has been accepted is spent for
 * 120 seconds. That leaves the present one free for the sign-in a test makes next.
 */
async function withApp(): Promise<Person & { secret: string }> {
  const person = await anna();
  const started = await security.setUpApp();
  if (!started.ok) throw new Error(started.reason);
  expect(await reason(security.confirmApp(await codeOf(started.secret, -1)))).toBe('ok');
  return { ...person, secret: started.secret };
}

async function withSms(): Promise<Person & { number: string }> {
  const [person, number] = [await anna(), newNumber()];
  expect(await reason(security.setUpSms(number))).toBe('ok');
  expect(await reason(security.confirmSms(await server.outboxCode(number)))).toBe('ok');
  // Clears the message of the setup, so that what a test finds in the outbox afterwards was sent
  // by its own steps.
  await server.db.query('delete from "Message"');
  return { ...person, number };
}

/** Signs in as far as the password gets one, and gives what is still asked for. */
async function enter({ email }: Person) {
  // The second-factor endpoints refuse a caller who has a session, so the phone has to be signed
  // out before it can wait for a code.
  phone.token = null;
  expect(await reason(accounts.signIn(email, password))).toBe('secondFactor');
  const waiting = await security.waitingSignIn();
  if (!waiting.ok) throw new Error(waiting.reason);
  return waiting.auth;
}

async function backupCodes(): Promise<string[]> {
  // Without a reset this only reads the codes, so two calls can be compared to see whether
  // something else renewed them.
  const answer = await security.MFARecoveryAPI({ action: 'mfa-security-codes', reset: false });
  if (!answer.ok) throw new Error(answer.reason);
  return answer.codes!;
}

test('an authenticator app is asked for at the next sign-in, and until then nobody is signed in', async () => {
  const person = await withApp();
  expect(await security.__getMFAType()).toEqual({ ok: true, type: 'TOTP' });
  const auth = await enter(person);
  expect(auth).toMatchObject({ username: person.email, challengeName: 'SOFTWARE_TOKEN_MFA' });
  expect(phone.token).toBeNull();
  expect(await accounts.currentSession()).toEqual({ ok: true, user: null });

  const code = await codeOf(person.secret);
  // The wrong code is the right one plus 111,111, cut to six digits: 950000 becomes 061111.
  // Failing once must leave the sign-in waiting, as the next line uses the same one.
  expect(await reason(security.__verifyMFAUser(auth, wrong(code)))).toBe('codeWrong');
  expect(await security.__verifyMFAUser(auth, code)).toMatchObject({ ok: true, user: { username: person.id } });
  expect(await accounts.currentSession()).toMatchObject({ user: { username: person.id } });
  // The sign-in has been completed, and does not wait any more.
  phone.token = null;
  // With the token still set, the session alone would bring this refusal, and the test would not
  // show that the waiting sign-in is gone.
  expect(await reason(security.__verifyMFAUser(auth, code))).toBe('notSignedIn');
});

test('a code of the app opens one sign-in, whoever has seen it', async () => {
  const person = await withApp();
  // Nor does the one with which the app was set up.
  const first = await codeOf(person.secret, -1);
  // The code was spent when the app was confirmed. The server then hands the library an empty code
  // in its place and turns the resulting "invalid" into "used".
  expect(await reason(security.__verifyMFAUser(await enter(person), first))).toBe('codeUsed');
  const code = await codeOf(person.secret);
  expect(await reason(security.__verifyMFAUser(await enter(person), code))).toBe('ok');
  // A new sign-in does not help: a code is remembered by person and digits, not by the sign-in it
  // opened.
  expect(await reason(security.__verifyMFAUser(await enter(person), code))).toBe('codeUsed');
});

// Each case prepares its person and returns the last step of signing in as a function, so that the
// test can start it at the moment the password is being changed.
test.each<[string, () => Promise<[Person, () => Promise<accounts.Answer>]>]>([
  [
    'the old password',
    async () => {
      const person = await anna();
      return [person, () => accounts.signIn(person.email, password)];
    },
  ],
  [
    'the key of a device',
    async () => {
      const person = await anna();
      await enrolDevice('for Narevo');
      return [person, () => signInWithDevice('for Narevo')];
    },
  ],
  [
    'a code after the old password',
    async () => {
      const person = await withApp();
      // The password step is finished here, before the change begins, so what meets the change is
      // the code alone.
      const [auth, code] = [await enter(person), await codeOf(person.secret)];
      return [person, () => security.__verifyMFAUser(auth, code)];
    },
  ],
])('whoever signs in by %s while somebody chooses a new one stays outside', async (_, prepare) => {
  const [{ id }, signIn] = await prepare();
  phone.token = null;
  let entering: Promise<accounts.Answer> | undefined;
  await server.db.transaction(async (tx) => {
    // The uncommitted update keeps the row locked until the transaction ends, and a sign-in that
    // needs the row has to wait.
    await tx.query(`update "AccountWay" set "password" = 'a new one' where "userId" = $1`, [id]);
    // Not awaited here: the sign-in waits for this transaction, and the transaction would then
    // wait for the sign-in.
    entering = signIn();
    const held = `select 1 from pg_stat_activity where "datname" = current_database() and "wait_event_type" = 'Lock'`;
    // Commits only once a connection is seen waiting for a lock. Otherwise the sign-in might run
    // entirely after the change, and the two would never have met.
    await vi.waitFor(async () => expect(await server.db.query(held)).toHaveLength(1), { timeout: 10_000 });
  });
  expect(await entering).toMatchObject({ ok: false });
  // Looks into the table as well, since a refused answer could still have left a session behind.
  expect(await server.db.query('select 1 from "AccountSession" where "userId" = $1', [id])).toEqual([]);
});

test('a text message brings the code to the confirmed number, and only once for a sign-in', async () => {
  const person = await withSms();
  const auth = await enter(person);
  expect(auth).toMatchObject({
    challengeName: 'SMS_MFA',
    challengeParam: { CODE_DELIVERY_DESTINATION: person.number.slice(-4) },
  });
  const code = await server.outboxCode(person.number);
  // The page was opened anew.
  await security.waitingSignIn();
  // Asking again what is waiting must not send a second message; the setup's own was deleted, so
  // one is the full count.
  expect(await server.outbox.last(person.number)).toHaveLength(1);
  expect(await reason(security.__verifyMFAUser(auth, wrong(code)))).toBe('codeWrong');
  expect(await reason(security.__verifyMFAUser(auth, code))).toBe('ok');
  // With this number one signs in from now on, too.
  phone.token = null;
  expect(await reason(accounts.signIn(person.number, password))).toBe('secondFactor');
});

describe('setting up', () => {
  test('again and leaving it keeps the app before; finishing replaces it', async () => {
    const person = await withApp();
    const started = await security.setUpApp();
    if (!started.ok) throw new Error(started.reason);
    const codes = await backupCodes();
    // Signing in with the old app works while the new secret is kept apart, and also gives the
    // phone the session that confirming needs.
    expect(await reason(security.__verifyMFAUser(await enter(person), await codeOf(person.secret)))).toBe('ok');

    expect(await reason(security.confirmApp(wrong(await codeOf(started.secret))))).toBe('codeWrong');
    expect(await reason(security.confirmApp(await codeOf(started.secret, -1)))).toBe('ok');
    // Changing to another app updates the existing factor and leaves its backup codes alone; new
    // ones are made only where there was no factor.
    expect(await backupCodes()).toEqual(codes);
    const auth = await enter(person);
    // Takes the old app's next code, as its present one may be spent and would be refused for that
    // reason. "Wrong" therefore shows that the old secret no longer counts.
    expect(await reason(security.__verifyMFAUser(auth, await codeOf(person.secret, 1)))).toBe('codeWrong');
    expect(await reason(security.__verifyMFAUser(auth, await codeOf(started.secret)))).toBe('ok');
  });

  test('a number that belongs to somebody else sends no code and changes nothing', async () => {
    const other = await withSms();
    const person = await withSms();
    expect(await reason(security.setUpSms(other.number))).toBe('exists');
    // The number is checked before a code is drawn, so its owner gets no message.
    expect(await server.outbox.last(other.number)).toEqual([]);
    const next = newNumber();
    await security.setUpSms(next);
    expect(await reason(security.confirmSms(wrong(await server.outboxCode(next))))).toBe('codeWrong');
    expect(await enter(person)).toMatchObject({
      challengeParam: { CODE_DELIVERY_DESTINATION: person.number.slice(-4) },
    });
  });

  test('the number that one signs in with will do, and an app can give way to it', async () => {
    const person = await withApp();
    const number = newNumber();
    // In the second round the number already belongs to this person. The check for a free number
    // lets its owner pass, and the contact is not written again.
    for (const _ of ['for the first time', 'although it is one’s own by now']) {
      await server.db.query('delete from "Message"');
      expect(await reason(security.setUpSms(number))).toBe('ok');
      expect(await reason(security.confirmSms(await server.outboxCode(number)))).toBe('ok');
    }
    await server.db.query('delete from "Message"');
    const auth = await enter(person);
    // The answer claims to come from the app that was replaced; naming the old kind of factor must
    // not open the sign-in.
    expect(await reason(security.__verifyMFAUser({ ...auth, challengeName: 'SOFTWARE_TOKEN_MFA' }, '123456'))).not.toBe(
      'ok',
    );
    expect(await reason(security.__verifyMFAUser(auth, await server.outboxCode(number)))).toBe('ok');
  });
});

test('whoever has been signed in for long shows first that it is really them', async () => {
  const person = await withApp();
  // Makes the session an hour old and takes its proof away, while the phone keeps its token.
  const later = () =>
    server.db.query(
      `update "AccountSession" set "createdAt" = now() - interval '1 hour', "provedAt" = null where "userId" = $1`,
      [person.id],
    );
  await later();
  // Kept as functions so that the same requests can be made before and after a proof. Switching
  // the factor off stands last, because the final checks expect it to be off.
  const sensitive = [
    () => security.setUpApp(),
    () => security.setUpSms(newNumber()),
    () => security.MFARecoveryAPI({ action: 'mfa-security-codes', reset: true }),
    () => accounts.changeContact(newNumber()),
    () => enrolDevice('Narevo'),
    () => security.MFARecoveryAPI({ action: 'disable-mfa' }),
  ];
  for (const ask of sensitive) expect(await reason(ask())).toBe('proofNeeded');
  expect(await reason(security.checkOwnPassword('not the password'))).toBe('wrongPassword');
  expect(await reason(sensitive[0]!())).toBe('proofNeeded');
  expect(await reason(security.checkOwnPassword(password))).toBe('ok');
  expect(await reason(sensitive[0]!())).toBe('ok');

  await later();
  await server.db.query('delete from "Message"');
  await security.sendOwnCode('confirm');
  expect(await reason(security.checkOwnCode('confirm', await server.outboxCode(person.email)))).toBe('ok');
  for (const ask of sensitive) expect(await reason(ask())).toBe('ok');
  expect(await security.__getMFAType()).toEqual({ ok: true, type: 'NOMFA' });
  phone.token = null;
  expect(await reason(accounts.signIn(person.email, password))).toBe('ok');
});

describe('who has lost the second factor', () => {
  async function prove(login: string): Promise<void> {
    await server.db.query('delete from "Message"');
    const sent = await security.sendRecoveryCode(login);
    if (!sent.ok) throw new Error(sent.reason);
    const code = await server.outboxCode(login);
    // A wrong try comes first, to show that it does not use up the right code.
    expect(await reason(security.checkRecoveryCode(sent.verificationData, wrong(code)))).toBe('codeWrong');
    expect(await reason(security.checkRecoveryCode(sent.verificationData, code))).toBe('ok');
  }
  const recover = (username: string, ...codes: string[]) =>
    reason(security.MFARecoveryAPI({ action: 'verify-mfa', username, codes: codes as [string, string] }));

  test('comes back with a code and two backup codes, which are used up then', async () => {
    const person = await withApp();
    const codes = await backupCodes();
    expect(codes).toHaveLength(10);
    phone.token = null;
    // Genuine backup codes are not enough without the proof, and being refused here must not spend
    // them: the same two succeed below.
    expect(await recover(person.email, codes[0]!, codes[1]!)).toBe('proofNeeded');
    await prove(person.email);
    // One code given twice does not count as two, nor does one good code beside an unknown one;
    // neither try uses the good code up.
    expect(await recover(person.email, codes[0]!, codes[0]!)).toBe('backupCodesWrong');
    expect(await recover(person.email, codes[0]!, '1234567890')).toBe('backupCodesWrong');
    // Puts a space after the fifth digit, as somebody may type it: 1234567890 becomes 12345 67890.
    const [typed] = [codes[0]!.replace(/^(.{5})/, '$1 ')];
    expect(await recover(person.email, typed, codes[1]!)).toBe('ok');
    // The proof went with the recovery, so two unused codes need a new one.
    expect(await recover(person.email, codes[2]!, codes[3]!)).toBe('proofNeeded');
    expect(await reason(accounts.signIn(person.email, password))).toBe('ok');

    const again = await security.setUpApp();
    if (again.ok) await security.confirmApp(await codeOf(again.secret, -1));
    // Recovery removed the factor with its codes, so setting up an app again makes a fresh set.
    expect((await backupCodes()).filter((code) => codes.includes(code))).toEqual([]);
  });

  test('proves it for one account only', async () => {
    const mallory = await withApp();
    const person = await withApp();
    const codes = await backupCodes();
    phone.token = null;
    await prove(mallory.email);
    expect(await recover(person.email, codes[0]!, codes[1]!)).toBe('proofNeeded');
  });

  test('can’t try for ever', async () => {
    const person = await withApp();
    await prove(person.email);
    const tries = [];
    // The second code runs from 1234567891 to 1234567901, eleven different pairs. Ten are answered
    // as wrong and the eleventh is turned away uncounted among them.
    for (let at = 0; at < 11; at++) tries.push(await recover(person.email, '1234567890', `${1234567891 + at}`));
    expect(tries).toEqual([...Array<string>(10).fill('backupCodesWrong'), 'tooMany']);
  });

  test('is told nothing about who has an account, nor by how long it takes', async () => {
    const { email } = await server.person('Anna');
    const post = async (path: string, body: object) => {
      const began = performance.now();
      const response = await fetch(`${server.url}${path}`, {
        method: 'POST',
        headers: { 'content-type': 'application/json', 'x-client': 'app' },
        body: JSON.stringify(body),
      });
      const said = (await response.json()) as Record<string, unknown>;
      return { time: performance.now() - began, said: { ...said, status: response.status } };
    };
    const ask = async (login: string) => {
      // Clears the counted tries, or the limits would come to answer in place of the endpoints
      // after some repetitions.
      await server.db.query('delete from "Attempt"');
      const sent = await post('/v1/restore-account', { action: 'send', email: login });
      const { verificationData } = sent.said as { verificationData?: string };
      const checked = await post('/v1/restore-account', { action: 'verify', verificationData, input: 'xxxxxx' });
      const codes = ['1234567890', '1234567891'];
      const recovered = await post('/v1/recover', { action: 'verify-mfa', username: login, codes });
      const restored = await post('/v1/delete-account', { action: 'recover', cognitoUsername: login });
      // The verification data is blanked because it may differ between two requests; everything
      // else said, statuses included, has to match.
      return {
        said: JSON.stringify([{ ...sent.said, verificationData: '' }, checked.said, recovered.said, restored.said]),
        time: sent.time + checked.time + recovered.time + restored.time,
      };
    };
    await expectAlike(ask, email, 'nobody@example.com');
  });
});

test('ten wrong codes close the way in for a while, from wherever they come and also for the right one', async () => {
  const person = await withApp();
  const code = await codeOf(person.secret);
  // Five wrong codes in each of two sign-ins make ten for the account. The offsets 0 to 9 keep
  // them all different, since a repeated code would be reported as used instead of wrong.
  for (let round = 0; round < 2; round++) {
    const auth = await enter(person);
    for (let at = 0; at < 5; at++)
      expect(await reason(security.__verifyMFAUser(auth, wrong(code, round * 5 + at)))).toBe('codeWrong');
  }
  const auth = await enter(person);
  expect(await reason(security.__verifyMFAUser(auth, await codeOf(person.secret)))).toBe('tooMany');
  // Ends the lock at once instead of waiting a quarter of an hour.
  await server.db.query(`update "AccountFactor" set "lockedUntil" = now() where "userId" = $1`, [person.id]);
  // The refused try has already spent the present code, so the next one is taken. The sign-in
  // itself is still waiting after the refusal.
  expect(await reason(security.__verifyMFAUser(auth, await codeOf(person.secret, 1)))).toBe('ok');
});
