/*
 * Asks two running servers over HTTP whom they let in: `server` with the usual settings, and
 * `open`, which admits a home network and is told of a proxy. The tests share both from start to
 * end. They cover host names, the pages under /dev/, a forged sign-in and the headers of answers.
 */
import { request } from 'node:http';

import { afterAll, beforeAll, expect, it, test } from 'vitest';

import { testServer, type TestServer } from './testing/index.ts';

let server: TestServer;
let open: TestServer;
beforeAll(async () => {
  server = await testServer();
  open = await testServer({ HOME_NETWORK: 'yes', PROXIES: '1' });
});
afterAll(() => Promise.all([server.stop(), open.stop()]));

/**
 * `hostname` is where the connection goes, while a `host` header can claim another name. A failed
 * connection gives undefined instead of throwing, so a test can expect it.
 */
const ask = (to: TestServer, path: string, headers: Record<string, string>, hostname = 'localhost') =>
  new Promise<number | undefined>((resolve) => {
    request({ hostname, port: new URL(to.url).port, path, headers, timeout: 20_000 }, (response) => {
      response.resume();
      resolve(response.statusCode);
    })
      .on('error', () => resolve(undefined))
      .on('timeout', () => resolve(undefined))
      .end();
  });

it.each([
  ['localhost:4000', 200, 200],
  ['[::1]:4000', 200, 200],
  ['192.168.1.5:4000', 421, 200],
  ['laptop.local:4000', 421, 200],
  ['93.184.215.14:4000', 421, 421],
  ['rebound.example.com:4000', 421, 421],
])('as %s it answers %i on one machine, and %i to a home network', async (host, alone, home) => {
  expect(await ask(server, '/health', { host })).toBe(alone);
  expect(await ask(open, '/health', { host })).toBe(home);
});

it('listens on this machine alone, unless it is asked to let phones in', async () => {
  // Where all of 127.x.x.x is loopback, as on Linux, a server listening on every address would
  // answer here.
  expect(await ask(server, '/health', {}, '127.0.0.2')).toBe(undefined);
});

const phone = { 'x-forwarded-for': '192.168.1.7' };
test.each(['/dev/outbox', '/dev/sign-in/google'])('%s opens on the machine itself alone', async (path) => {
  expect(await ask(server, path, {})).toBe(200);
  expect(await ask(server, path, phone), 'through a proxy that nobody told about').toBe(403);
  expect(await ask(open, path, {})).toBe(200);
  expect(await ask(open, path, phone)).toBe(403);
});

test('nobody gets in by making up what a provider says', async () => {
  // The sign-in is begun properly, so state and cookies are genuine and only the code is made up.
  const begun = await fetch(`${open.url}/api/auth/sign-in/social`, {
    method: 'POST',
    headers: { 'content-type': 'application/json', origin: open.url, ...phone },
    body: JSON.stringify({ provider: 'google', callbackURL: '/' }),
  });
  const { url } = (await begun.json()) as { url: string };
  const profile = JSON.stringify({ email: 'ann@example.com', name: 'Ann' });
  const code = Buffer.from(profile).toString('base64url');
  const back = `/api/auth/callback/google?${new URLSearchParams({ state: new URL(url).searchParams.get('state')!, code })}`;
  // A request sends back just name=value, without attributes such as Path.
  const cookie = begun.headers.getSetCookie().map((one) => one.split(';')[0]);
  // Not followed, so that the address it redirects to can be read.
  const answer = await fetch(open.url + back, { redirect: 'manual', headers: { cookie: cookie.join('; '), ...phone } });
  expect(answer.headers.get('location')).toContain('error=');
  expect(await open.db.query(`select 1 from "Account"`)).toEqual([]);
});

test.each(['/health', '/help', '/nothing.js', '/media/public/images/none.jpg', '/graphql'])(
  'the answer at %s is neither guessed at nor framed by others',
  async (path) => {
    const { headers } = await fetch(server.url + path);
    expect(headers.get('x-content-type-options')).toBe('nosniff');
    expect(headers.get('content-security-policy')).toContain("frame-ancestors 'self'");
    // `markAnswers` sends this one only if the public address begins with https.
    expect(headers.has('strict-transport-security')).toBe(false);
  },
);
