import { createHash, randomBytes, randomInt, randomUUID } from 'node:crypto';

import { base32 } from '@better-auth/utils/base32';
import { createOTP } from '@better-auth/utils/otp';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';

import { currentSession } from '../../src/cloud/accounts.ts';
import { resumeSignIn, signInWith as signInOnPhone } from '../../src/cloud/accountsProvider';
import { __verifyMFAUser, confirmApp, setUpApp, waitingSignIn } from '../../src/cloud/accountsSecurity.ts';
import { testServer, type TestServer } from '../testing/index.ts';
import { phone } from '../testing/phone.ts';
import { storeRow } from '../testing/rows.ts';

// Vitest moves these calls above the imports, so the app's modules load with the replacements.
// Config, secrets, storage and session token all come from one module, whose phone object the
// tests set.
vi.mock('../../src/device/config.ts', () => import('../testing/phone.ts'));
vi.mock('../../src/device/secrets', () => import('../testing/phone.ts'));
vi.mock('../../src/device/storage.ts', () => import('../testing/phone.ts'));
vi.mock('../../src/device/sessionToken', () => import('../testing/phone.ts'));
vi.mock('../../src/device/random', () => import('node:crypto'));
vi.mock('expo-crypto', () => ({
  CryptoDigestAlgorithm: {},
  CryptoEncoding: {},
  // The algorithm and encoding asked for are ignored: the answer is SHA-256 in base64 whatever the
  // app names.
  digestStringAsync: (_: unknown, text: string) => Promise.resolve(createHash('sha256').update(text).digest('base64')),
}));
/**
 * The mock factories can run before ordinary constants of this module exist, so what they share
 * with the tests has to be hoisted. A test later changes this object in place to give the app a
 * start address.
 */
const started = vi.hoisted(() => ({ startAddress: '' }));
vi.mock('../../src/device/links', () => started);
const openAuthSessionAsync = vi.hoisted(() => vi.fn());
vi.mock('expo-web-browser', () => ({ openAuthSessionAsync, WebBrowserResultType: { CANCEL: 'cancel' } }));

let server: TestServer;
beforeAll(async () => {
  server = await testServer();
  phone.url = server.url;
});
afterAll(() => server.stop());

/** A browser as far as signing in needs one: it keeps cookies and shows where a redirect leads. */
function browser() {
  // Each browser has its own jar, so two of them are strangers to each other even within one test.
  // Paths, domains and later expiry times are not looked at.
  const cookies = new Map<string, string>();
  return async (address: string, init: RequestInit = {}) => {
    const url = new URL(address, server.url);
    // The requests look like those of the site's own pages. whoIs in session.ts leaves out the
    // cookie when the origin is neither the host nor the public address.
    const headers = {
      origin: server.url,
      'sec-fetch-site': 'same-origin',
      cookie: [...cookies].map((pair) => pair.join('=')).join('; '),
    };
    // Following redirects automatically would hide the cookies set on the way, and an address in
    // the app's own scheme can't be fetched at all. So each step is taken by hand.
    const response = await fetch(url, {
      ...init,
      redirect: 'manual',
      headers: { ...headers, ...(init.headers as Record<string, string>) },
    });
    for (const cookie of response.headers.getSetCookie()) {
      const [name, value] = cookie.split(';')[0]!.split('=') as [string, string];
      if (/max-age=0/i.test(cookie)) cookies.delete(name);
      else cookies.set(name, value);
    }
    // A relative location is resolved against the address just asked, so /login becomes a full
    // address on the server. Without the header the result is the root path.
    return { response, to: new URL(response.headers.get('location') ?? '/', url) };
  };
}
type Browser = ReturnType<typeof browser>;

const fill = (fields: Record<string, string>) => ({ method: 'POST', body: new URLSearchParams(fields) });

/** Goes from the provider's page to wherever the sign-in ends. */
async function play(go: Browser, page: URL, profile: Record<string, string>) {
  const shown = await go(page.href);
  expect(await shown.response.text()).toContain('stands in for');
  // The page's address holds state and to, and the form sends both back along with the profile.
  // The state ties the answer to the sign-in that this browser began.
  const back = await go(
    page.pathname,
    fill({ state: page.searchParams.get('state')!, to: page.searchParams.get('to')!, ...profile }),
  );
  return (await go(back.to.href)).to;
}

async function signInWith(go: Browser, provider: string, profile: Record<string, string>) {
  const { response } = await go('/api/auth/sign-in/social', {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify({
      provider,
      callbackURL: '/home',
      errorCallbackURL: '/login',
      additionalData: { language: 'fr' },
    }),
  });
  const { url } = (await response.json()) as { url: string };
  return play(go, new URL(url), profile);
}

interface Me {
  user?: { id: string; email: string; provider?: string };
}
const me = async (go: Browser) => (await (await go('/api/auth/get-session')).response.json()) as Me | null;

// The last column tells whether the provider vouches for the address. Where it doesn't, the
// person's record has no email, though the session still shows it.
test.each([
  ['google', 'Google', true],
  ['apple', 'SignInWithApple', true],
  // It never says that an address is confirmed.
  ['facebook', 'Facebook', false],
])(
  'who comes from %s gets an account at once, and the same one the next time',
  async (provider, platform, isEmailVerified) => {
    const email = `${randomUUID()}@example.com`;
    const [first, second] = [browser(), browser()];
    expect((await signInWith(first, provider, { email, name: 'Anna' })).pathname).toBe('/home');
    const session = await me(first);
    expect(session).toMatchObject({ user: { email, provider: platform } });
    const [record] = await server.db.query('select * from "NarevoUser" where "id" = $1', [session!.user!.id]);
    expect(record).toMatchObject({
      fullName: 'Anna',
      email: isEmailVerified ? email : null,
      isEmailVerified,
      platform,
      languageCodeId: 'fr',
    });
    await signInWith(second, provider, { email, name: 'Anna' });
    expect(await me(second)).toEqual(session);
  },
);

test('a provider opens the account that has the confirmed address, but none that a stranger has prepared', async () => {
  const anna = await server.person('Anna');
  const go = browser();
  await signInWith(go, 'google', { email: anna.email, name: 'Anna' });
  expect(await me(go)).toMatchObject({ user: { id: anna.id } });

  const email = `${randomUUID()}@example.com`;
  const credentials = { email, password: 'the password of a stranger' };
  const json = { method: 'POST', headers: { 'content-type': 'application/json' } };
  await browser()('/api/auth/sign-up/email', { ...json, body: JSON.stringify({ ...credentials, name: 'Mallory' }) });
  await signInWith(go, 'google', { email, name: 'Anna' });
  expect(await me(go)).toMatchObject({ user: { email } });
  // Google has confirmed the address for its owner, so the password that the stranger set before
  // that must not open the account.
  expect(
    (await browser()('/api/auth/sign-in/email', { ...json, body: JSON.stringify(credentials) })).response.status,
  ).toBe(401);
});

const json = (body: object) => ({
  method: 'POST',
  headers: { 'content-type': 'application/json' },
  body: JSON.stringify(body),
});

test('an address that Facebook names counts once its code has been typed', async () => {
  const otto = await server.person('Otto');
  const email = `${randomUUID()}@example.com`;
  const journal = await storeRow(server.db, 'NarevoStorybook', { userId: otto.id, name: 'Beans' });
  // While nobody has proved the address, the share holds it in the place of a user id.
  const share = await storeRow(server.db, 'NarevoStorybookSharesAndInvites', {
    storybookId: journal,
    shareFromUserID: otto.id,
    shareToUserID: email,
    sharedToEmailAddress: email,
    permission: 'view_storybook',
  });
  const sharedTo = async () =>
    (
      await server.db.query<{ to: string }>(
        'select "shareToUserID" as to from "NarevoStorybookSharesAndInvites" where "id" = $1',
        [share],
      )
    )[0]?.to;
  const query = `{ found: userByEmailaddress(email: "${email}") { items { id } } }`;
  const found = async () => (await otto.graphql<{ found: { items: object[] } }>(query)).found.items;
  const anna = browser();
  await signInWith(anna, 'facebook', { email, name: 'Anna' });
  const own = await me(anna);
  expect(own).toMatchObject({ user: { email, emailVerified: false } });
  // An unproven address gives nothing away: the share still waits, and a search by address finds
  // nobody.
  expect([await sharedTo(), await found()]).toEqual([email, []]);
  const other = browser();
  // Google's word for the address is not enough to join the account that Facebook opened, as long
  // as the address there is unconfirmed.
  expect((await signInWith(other, 'google', { email, name: 'Anna' })).search).toBe('?error=account_not_linked');

  expect((await anna('/api/auth/own/code', json({ purpose: 'address' }))).response.status).toBe(200);
  const code = await server.outboxCode(email);
  expect((await anna('/api/auth/own/code/check', json({ purpose: 'address', code }))).response.status).toBe(200);
  expect(await me(anna)).toMatchObject({ user: { emailVerified: true } });
  // Typing the code moves the share to the account's id and lets a search find the person. After
  // that Google leads to this account, too.
  expect([await sharedTo(), await found()]).toEqual([own!.user!.id, [{ id: own!.user!.id }]]);
  await signInWith(other, 'google', { email, name: 'Anna' });
  expect(await me(other)).toMatchObject({ user: { id: own!.user!.id } });
});

test('whoever had an address by Facebook alone is out once its owner has chosen a password by a code', async () => {
  const email = `${randomUUID()}@example.com`;
  const number = `+1202555${randomInt(1000, 10_000)}`;
  const [mallory, anna] = [browser(), browser()];
  await signInWith(mallory, 'facebook', { email, name: 'Mallory' });
  await mallory('/api/auth/second-factor/sms', json({ number }));
  const confirming = json({ code: await server.outboxCode(number) });
  expect((await mallory('/api/auth/second-factor/sms/confirm', confirming)).response.status).toBe(200);
  // A code proves the address that it comes to, and no number takes the place of that.
  await mallory('/api/auth/email-otp/request-password-reset', json({ email: number }));
  expect(await server.outboxCode(email)).toMatch(/^\d{6}$/);
  // The request named the number, but the code went to the address. The number still has its one
  // message, from when text messages were set up.
  expect(await server.outbox.last(number)).toHaveLength(1);

  await anna('/api/auth/email-otp/request-password-reset', json({ email }));
  const otp = await server.outboxCode(email);
  await anna('/api/auth/email-otp/reset-password', json({ email, otp, password: 'correct horse' }));
  // The reset ends the session from before it. The checks below show that the Facebook way in and
  // the number are gone as well.
  expect(await me(mallory)).toBeNull();
  expect((await signInWith(mallory, 'facebook', { email, name: 'Mallory' })).search).toBe('?error=account_not_linked');
  const signedIn = await anna('/api/auth/sign-in/email', json({ email, password: 'correct horse' }));
  const { user } = (await signedIn.response.json()) as Me;
  expect(user).toMatchObject({ email, emailVerified: true });
  expect(user).not.toHaveProperty('phone');
});

test.each(['+12025550143@phone.narevo.invalid', 'kim@kids.narevo.invalid'])(
  'no provider names %s, which stands for a number or a child',
  async (email) => {
    const go = browser();
    await signInWith(go, 'facebook', { email, name: 'Mallory' });
    expect(await me(go)).toBeNull();
    expect(await server.db.query('select 1 from "Account" where "email" = $1', [email])).toEqual([]);
  },
);

test('whoever comes by a provider while somebody chooses the first password stays outside', async () => {
  const [anna, late] = [browser(), browser()];
  const profile = { email: `${randomUUID()}@example.com`, name: 'Anna' };
  await signInWith(anna, 'google', profile);
  const { id } = (await me(anna))!.user!;
  // Awaited after the transaction and not within it: the sign-in waits for a lock that the
  // transaction holds, so awaiting it inside would never end.
  let entering: Promise<unknown> | undefined;
  await server.db.transaction(async (tx) => {
    // Stands for choosing a first password: the row is written but not yet committed while the
    // other sign-in comes in.
    await tx.query(
      `insert into "AccountWay" ("id", "accountId", "providerId", "userId", "password", "createdAt", "updatedAt")
       values ($1, $2, 'credential', $2, 'a new one', now(), now())`,
      [randomUUID(), id],
    );
    entering = signInWith(late, 'google', profile);
    const held = `select 1 from pg_stat_activity where "datname" = current_database() and "wait_event_type" = 'Lock'`;
    // The commit comes no sooner than PostgreSQL shows one connection waiting for a lock. Without
    // this wait the sign-in might run wholly after the commit, and the overlap would go untested.
    await vi.waitFor(async () => expect(await server.db.query(held)).toHaveLength(1), { timeout: 10_000 });
  });
  await entering;
  expect([await me(anna), await me(late)]).toEqual([null, null]);
});

test('who turns back at the provider returns with the reason', async () => {
  const go = browser();
  const end = await signInWith(go, 'google', { cancel: 'yes' });
  expect([end.pathname, end.searchParams.get('error')]).toEqual(['/login', 'access_denied']);
  expect(await me(go)).toBeNull();
});

test('a phone gets the session from its browser, and nobody without its secret does', async () => {
  const secret = randomBytes(32).toString('base64url');
  // The browser carries just this hash. Whoever sees its addresses learns the seal and the code,
  // but can't derive the secret that redeeming takes.
  const seal = createHash('sha256').update(secret).digest('base64url');
  const go = browser();
  const start = await go(`/api/auth/app/start/google?seal=${seal}&language=fr`);
  const finish = await play(go, start.to, { email: `${randomUUID()}@example.com`, name: 'Anna' });
  // finish is still a page of the server. Visiting it gives the address in the app's own scheme,
  // with the code to redeem.
  const { to } = await go(finish.href);
  expect(to.href).toMatch(/^duvozerez:\/\/sign-in\?code=/);
  expect(await me(go)).toBeNull();

  const redeem = (given: string) =>
    fetch(`${server.url}/api/auth/app/session`, {
      method: 'POST',
      headers: { 'content-type': 'application/json', 'x-client': 'app' },
      body: JSON.stringify({ code: to.searchParams.get('code'), secret: given }),
    });
  // A wrong secret doesn't use up the code, since the right one works straight after. The right
  // one does, so the last try is refused.
  expect((await redeem(seal)).status).toBe(401);
  const redeemed = await redeem(secret);
  expect(await redeemed.json()).toMatchObject({ user: { name: 'Anna', provider: 'Google' } });
  const session = await fetch(`${server.url}/api/auth/get-session`, {
    headers: { authorization: `Bearer ${redeemed.headers.get('set-auth-token')}`, 'x-client': 'app' },
  });
  expect(await session.json()).toMatchObject({ user: { name: 'Anna' } });
  expect((await redeem(secret)).status).toBe(401);
});

test('the app signs in through the phone’s browser, or learns why not', async () => {
  const profile: Record<string, string> = { email: `${randomUUID()}@example.com`, name: 'Anna' };
  // Plays the phone's browser from the start address to the app's address. It reads profile at
  // each call, so adding cancel below changes the next sign-in.
  openAuthSessionAsync.mockImplementation(async (start: string) => {
    const go = browser();
    const finish = await play(go, (await go(start)).to, profile);
    return { type: 'success', url: (await go(finish.href)).to.href };
  });
  const signedIn = await signInOnPhone('apple', 'fr');
  expect(signedIn).toMatchObject({
    ok: true,
    user: { attributes: { email: profile['email'], identities: [{ providerName: 'SignInWithApple' }] } },
  });
  expect(await currentSession()).toEqual(signedIn);

  profile['cancel'] = 'yes';
  expect(await signInOnPhone('apple', 'fr')).toEqual({ ok: false, reason: 'cancelled' });
  openAuthSessionAsync.mockResolvedValue({ type: 'dismiss' });
  expect(await signInOnPhone('apple', 'fr')).toEqual({ ok: false, reason: 'cancelled' });
});

test('a phone that ended the app behind its browser lets the person in at the next start, once', async () => {
  let begun = (_start: string) => {};
  // The promise runs its function at once, so begun is the real resolver by the time the app opens
  // its browser, and beginning then gives the start address.
  const beginning = new Promise<string>((resolve) => (begun = resolve));
  let close = (_result: object) => {};
  openAuthSessionAsync.mockImplementation((start: string) => {
    begun(start);
    // Stays pending until close is called, as when the app is ended while its browser is in front.
    // That is why the sign-in below is not awaited at first.
    return new Promise((resolve) => (close = resolve));
  });
  const ended = signInOnPhone('google', 'fr');
  const go = browser();
  const finish = await play(go, (await go(await beginning)).to, { email: `${randomUUID()}@example.com`, name: 'Anna' });
  expect(await resumeSignIn()).toBeUndefined();
  started.startAddress = (await go(finish.href)).to.href;
  expect(await resumeSignIn()).toMatchObject({ ok: true });
  // The start address is still the same, but a sign-in that has been resumed must not be taken up
  // again.
  expect(await resumeSignIn()).toBeUndefined();
  // Here the app goes on, and has one such page at a time.
  close({ type: 'dismiss' });
  await ended;
});

test('who has a second factor is asked for it after the provider, too', async () => {
  const anna = await server.person('Anna');
  // The app's modules act for whoever this token names, so it is there for setting up the
  // authenticator and removed before the sign-ins.
  phone.token = anna.token;
  const started = await setUpApp();
  if (!started.ok) throw new Error(started.reason);
  /** What the app shows now, or next. */
  const code = (next = 0) => createOTP(base32.decode(started.secret)).hotp(Math.floor(Date.now() / 30_000) + next);
  // Three codes are needed and none is entered twice: the step before for confirming, the current
  // one in the browser and the next on the phone. At step 100 these are 99, 100 and 101.
  await confirmApp(await code(-1));
  phone.token = null;

  const profile = { email: anna.email, name: 'Anna' };
  const go = browser();
  expect((await signInWith(go, 'google', profile)).pathname).toBe('/second-factor');
  expect(await me(go)).toBeNull();
  const entered = await go('/api/auth/two-factor/verify-totp', {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify({ code: await code(), trustDevice: true }),
  });
  expect(await entered.response.json()).toMatchObject({ user: { id: anna.id } });
  expect(await me(go)).toMatchObject({ user: { id: anna.id } });
  // No browser gets past it later.
  await go('/api/auth/sign-out', { method: 'POST' });
  // The code was sent with trustDevice, and still the same browser is asked again.
  expect((await signInWith(go, 'google', profile)).pathname).toBe('/second-factor');

  openAuthSessionAsync.mockImplementation(async (start: string) => {
    const system = browser();
    const finish = await play(system, (await system(start)).to, profile);
    return { type: 'success', url: (await system(finish.href)).to.href };
  });
  // No session comes back yet. The sign-in is kept waiting, and waitingSignIn hands over what has
  // to go along with the code.
  expect(await signInOnPhone('google', 'fr')).toEqual({ ok: false, reason: 'secondFactor' });
  const waiting = await waitingSignIn();
  if (!waiting.ok) throw new Error(waiting.reason);
  expect(await __verifyMFAUser(waiting.auth, await code(1))).toMatchObject({ ok: true, user: { username: anna.id } });
});

test('in production there are no stand-ins, and a provider’s page is the only way in', async () => {
  const production = await testServer({
    NODE_ENV: 'production',
    PUBLIC_URL: 'https://narevo.example',
    GOOGLE_CLIENT_ID: 'id',
    GOOGLE_CLIENT_SECRET: 'secret',
  });
  const signIn = async (body: object) => {
    const response = await fetch(`${production.url}/api/auth/sign-in/social`, {
      method: 'POST',
      headers: { 'content-type': 'application/json', origin: 'https://narevo.example' },
      body: JSON.stringify({ callbackURL: '/', ...body }),
    });
    return (await response.json()) as object;
  };
  try {
    expect(await (await fetch(`${production.url}/dev/sign-in/apple`)).text()).not.toContain('stands in for');
    const start = await fetch(`${production.url}/api/auth/app/start/apple?seal=x`, { redirect: 'manual' });
    expect(start.headers.get('location')).toContain('error=PROVIDER_NOT_FOUND');
    expect(await signIn({ provider: 'apple' })).toMatchObject({ code: 'PROVIDER_NOT_FOUND' });
    // A client can't bring an ID token itself, even for the provider that is set up. The text
    // merely has the three parts of a token; the refusal is for this way in, not for a bad
    // signature.
    const token = { provider: 'google', idToken: { token: 'a.b.c' } };
    expect(await signIn(token)).toMatchObject({ code: 'ID_TOKEN_NOT_SUPPORTED' });
  } finally {
    // This server is not the shared one, so afterAll wouldn't stop it.
    await production.stop();
  }
});
