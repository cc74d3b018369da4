/*
 * Starts whole servers on a database made for each test, and checks which SECRET a start accepts,
 * refuses or replaces. Servers started earlier in a test keep running beside later ones, so a
 * session or an authenticator app from one can be tried on the next. Between starts the tests
 * change the "Setting" rows, directly or through loseSecret, because a start decides by those rows
 * and by the second factors it can still open.
 */
import { randomUUID } from 'node:crypto';

import { base32 } from '@better-auth/utils/base32';
import { createOTP } from '@better-auth/utils/otp';
import { afterEach, beforeEach, expect, inject, test } from 'vitest';

import { openDatabase } from '../db/index.ts';
import { password } from '../testing/account.ts';
import { testServer, type Person, type TestServer } from '../testing/index.ts';
import { loseSecret } from './secret.ts';

const [one, another] = ['one secret of 32 letters or more...', 'another secret of 32 letters or more'];

let database: string;
let running: TestServer[];
/**
 * PostgreSQL can't create or drop the database that a connection is on, so both go through the
 * address of the cluster itself.
 */
const admin = () => openDatabase(inject('cluster'), { connections: 1, timeout: 0 });
beforeEach(async () => {
  running = [];
  database = `secret_${randomUUID().slice(0, 8)}`;
  const db = admin();
  await db.query(`create database ${database}`);
  await db.close();
});
afterEach(async () => {
  for (const server of running) await server.stop();
  const db = admin();
  await db.query(`drop database ${database} with (force)`);
  await db.close();
});

/** A start on the database of this test, with the given SECRET or without one. */
async function start(secret?: string): Promise<TestServer> {
  // Without a secret the spread adds nothing, so SECRET is left out and not merely empty.
  const server = await testServer({
    DATABASE_URL: inject('cluster').replace(/\/postgres$/, `/${database}`),
    ...(secret && { SECRET: secret }),
  });
  running.push(server);
  return server;
}

const post = (server: TestServer, path: string, body: object, headers: Record<string, string> = {}) =>
  fetch(`${server.url}/api/auth${path}`, {
    method: 'POST',
    headers: { 'content-type': 'application/json', 'x-client': 'app', ...headers },
    body: JSON.stringify(body),
  });

/**
 * The counter is the number of 30-second steps since 1970: at 95,000 ms it is 3, and with next = 1
 * the code is that of step 4.
 */
const codeOf = (secret: string, next = 0) =>
  createOTP(base32.decode(secret)).hotp(Math.floor(Date.now() / 30_000) + next);

/** Somebody whose authenticator app is asked for. */
async function withApp(server: TestServer): Promise<Person & { secret: string }> {
  const person = await server.person('Anna');
  const headers = { authorization: `Bearer ${person.token}` };
  const { secret } = (await (await post(server, '/second-factor/app', {}, headers)).json()) as { secret: string };
  const confirmed = await post(server, '/second-factor/app/confirm', { code: await codeOf(secret) }, headers);
  expect(await confirmed.json()).toEqual({ isNew: true });
  return { ...person, secret };
}

/** What a sign-in with the right password comes to, and with the next code of the app where it is asked for. */
async function enter(server: TestServer, { email, secret }: { email: string; secret: string }): Promise<unknown> {
  const first = await post(server, '/sign-in/email', { email, password });
  const answer = (await first.json()) as { twoFactorRedirect?: boolean; code?: string };
  if (!answer.twoFactorRedirect) return answer.code ?? first.status;
  const challenge = { 'x-challenge': first.headers.get('x-challenge')! };
  // withApp has already spent the code of the current step on its confirmation, so this takes the
  // one after it.
  const code = await codeOf(secret, 1);
  return (await post(server, '/two-factor/verify-totp', { code }, challenge)).status;
}

const isSignedIn = async (server: TestServer, { token }: Person): Promise<unknown> =>
  (await fetch(`${server.url}/api/auth/get-session`, { headers: { authorization: `Bearer ${token}` } })).json();

test('a SECRET that is set later changes nothing for anybody, and from then on no other will do', async () => {
  const anna = await withApp(await start());
  // The first start drew a secret and stored it open. This one seals that same secret with SECRET
  // instead of putting SECRET in its place, so sessions and the app stay good.
  const later = await start(one);
  expect(await isSignedIn(later, anna)).toMatchObject({ user: { id: anna.id } });
  expect(await enter(later, anna)).toBe(200);
  expect(await later.db.query(`select 1 from "Setting" where "name" = 'secret'`)).toEqual([]);
  await expect(start(another)).rejects.toThrow(/^SECRET is not the one .* "npm run new-secret"/);
  await expect(start()).rejects.toThrow(/^SECRET is missing/);
});

test('a database from before there was a mark goes on with the secret that second factors open with', async () => {
  const server = await start(one);
  const anna = await withApp(server);
  // With both rows gone, a start has just the backup codes in "AccountFactor" to tell the right
  // secret by.
  const forget = () => server.db.query(`delete from "Setting" where "name" in ('secret', 'sealedSecret')`);
  await forget();
  await expect(start(another)).rejects.toThrow('SECRET has to be the one');
  // SECRET was there at the very first start, so it became the server secret itself and can be
  // recognised again.
  expect(await isSignedIn(await start(one), anna)).toMatchObject({ user: { id: anna.id } });
  // It was tried without a SECRET first, and got one in the same moment as this version.
  await forget();
  // Now two candidates are known, the given one and this row. The row is the one that opens the
  // factor, so it stays the server secret and is sealed by the given one.
  await server.db.query(`insert into "Setting" ("name", "value") values ('secret', $1)`, [one]);
  expect(await isSignedIn(await start(another), anna)).toMatchObject({ user: { id: anna.id } });
});

test('whoever has lost the SECRET takes another, and people with an app get in by a code to their address', async () => {
  const server = await start(one);
  const anna = await withApp(server);
  await loseSecret(server.db);
  // It was found after all.
  expect(await isSignedIn(await start(one), anna)).toMatchObject({ user: { id: anna.id } });

  await expect(start(another)).rejects.toThrow('SECRET is not the one');
  await loseSecret(server.db);
  const next = await start(another);
  expect(await isSignedIn(next, anna)).toBeNull();
  // The password alone is not enough.
  expect(await enter(next, anna)).toBe('RESET_NEEDED');
  await next.db.query('delete from "Message"');
  await post(next, '/email-otp/request-password-reset', { email: anna.email });
  const otp = await next.outboxCode(anna.email);
  expect((await post(next, '/email-otp/reset-password', { email: anna.email, otp, password })).status).toBe(200);
  // letIn has dropped the factor, so the new password is enough here and enter never gets to its
  // code.
  expect(await enter(next, anna)).toBe(200);
  await withApp(next);
  await expect(start(one)).rejects.toThrow('SECRET is not the one');
});

test('with another SECRET, text messages still bring codes, and no list of children ends with wrong passwords', async () => {
  const server = await start(one);
  const ben = await server.person('Ben');
  const number = '+12025550177';
  const headers = { authorization: `Bearer ${ben.token}` };
  await post(server, '/second-factor/sms', { number }, headers);
  const code = await server.outboxCode(number);
  expect((await post(server, '/second-factor/sms/confirm', { code }, headers)).status).toBe(200);
  // Row 0 is in the log and row 1 is not, as in an import that stopped halfway. Losing the secret
  // must close the import, keep the entry of row 0 and mark row 1 as refused.
  await server.db.query(
    `insert into "TeamImport" ("id", "userId", "teamId", "rows", "log")
     values ('list', $1, 'team', '[["Cleo"], ["Dora"]]', '{"0": {"name": "Cleo", "outcome": "Added"}}')`,
    [ben.id],
  );

  await loseSecret(server.db);
  const next = await start(another);
  await next.db.query('delete from "Message"');
  const first = await post(next, '/sign-in/email', { email: ben.email, password });
  // letIn drops a factor that is verified, and otherwise just replaces its backup codes. A second
  // factor is still asked for here, so this one went the second way.
  expect(await first.json()).toMatchObject({ twoFactorRedirect: true });
  const challenge = { 'x-challenge': first.headers.get('x-challenge')! };
  await post(next, '/two-factor/send-otp', {}, challenge);
  const second = await post(next, '/two-factor/verify-otp', { code: await next.outboxCode(number) }, challenge);
  const authorization = `Bearer ${second.headers.get('set-auth-token')}`;
  const codes = await post(next, '/recover', { action: 'mfa-security-codes' }, { authorization });
  expect(((await codes.json()) as { codes: string[] }).codes).toHaveLength(10);
  expect(await next.db.query('select "log", "over" from "TeamImport"')).toEqual([
    { log: { 0: { name: 'Cleo', outcome: 'Added' }, 1: { name: 'Dora', outcome: 'Refused' } }, over: true },
  ]);
});

test('servers that start at once on a new database agree', async () => {
  // The advisory lock in serverSecret lets one start at a time look and write: the first draws a
  // secret, the others find it. Without the lock each could draw its own, and a session from one
  // server would mean nothing to the others.
  const servers = await Promise.all([start(), start(), start()]);
  const anna = await servers[0].person('Anna');
  for (const server of servers) expect(await isSignedIn(server, anna)).toMatchObject({ user: { id: anna.id } });
});
