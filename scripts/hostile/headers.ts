import { globSync, readFileSync } from 'node:fs';
import { request } from 'node:http';

import { createAccounts } from '../../server/accounts/index.ts';
import { createOutbox } from '../../server/messages/outbox.ts';
import { readSettings } from '../../server/settings.ts';
import { password } from '../../server/testing/account.ts';
import type { World } from './world.ts';

/** The server, and what it stands on for signing in. */
const sources = [
  ...globSync('server/**/*.ts', { exclude: ['**/*.test.ts', 'server/testing/**'] }),
  ...globSync('node_modules/{better-auth,better-call,@better-auth/{core,passkey}}/dist/**/*.mjs'),
];

const name = String.raw`(?:['"]([\w.-]+)['"]|(\w+))`;
const headers = [
  String.raw`headers\??\.(?:get|set|has|delete|append)\(\s*${name}`,
  String.raw`(?:\.header|[gs]etHeader)\(\s*${name}`,
  String.raw`new Headers\(\{\s*\[?${name}\]?:`,
];
const cookies = [
  String.raw`getCookie\((?:context, )?${name}`,
  String.raw`createAuthCookie\((?:[\w?.]+ \?\? )?${name}`,
  String.raw`\w+Cookie: ${name}`,
];

/** Every header and cookie that the server sets or reads, as its sources name them: in place, or by a constant. */
async function namesIn({ db, url }: World): Promise<{ headers: string[]; cookies: string[] }> {
  const text = sources.map((file) => readFileSync(file, 'utf8')).join('\n');
  const constants = new Map(
    [...text.matchAll(/const (\w+) = ['"]([\w.-]+)['"]/g)].map(([, constant, value]) => [constant, value!]),
  );
  const find = (patterns: string[]) =>
    patterns.flatMap((pattern) =>
      [...text.matchAll(new RegExp(pattern, 'gi'))].flatMap(
        ([, written, constant]) => written ?? constants.get(constant) ?? [],
      ),
    );
  const settings = readSettings({ PUBLIC_URL: url, NODE_ENV: 'test' });
  const { authCookies, createAuthCookie } = await createAccounts(
    db,
    createOutbox(db, '', settings),
    '-'.repeat(32),
    settings,
  ).$context;
  const own = find(cookies);
  return {
    headers: [...new Set(find(headers).map((header) => header.toLowerCase()))].sort(),
    cookies: [
      ...new Set([
        ...Object.values(authCookies).map((cookie) => cookie.name),
        ...own,
        ...own.map((cookie) => createAuthCookie(cookie).name),
      ]),
    ].sort(),
  };
}

interface Answer {
  status: number;
  text: string;
  cookies: string[];
}

/** What a proxy in front of the server writes behind whatever it was sent. */
const network = '203.0.113.9';

/** Sends a request with any header at all; a server that hangs up or waits for more has answered nothing. */
function ask(url: string, path: string, body: object | undefined, given: Record<string, string>): Promise<Answer> {
  const forwarded = given['x-forwarded-for'];
  const sent = {
    'content-type': 'application/json',
    ...given,
    'x-forwarded-for': forwarded ? `${forwarded}, ${network}` : network,
  };
  return new Promise((resolve) => {
    const nothing = () => resolve({ status: 0, text: '', cookies: [] });
    const asked = request(url + path, { method: body ? 'POST' : 'GET', headers: sent, timeout: 2000 }, (response) => {
      let text = '';
      response.setEncoding('utf8').on('data', (part: string) => (text += part));
      response.on('error', nothing).on('end', () => {
        resolve({ status: response.statusCode ?? 0, text, cookies: response.headers['set-cookie'] ?? [] });
      });
    });
    asked.on('error', nothing).on('timeout', () => asked.destroy());
    asked.end(body && JSON.stringify(body));
  });
}

/**
 * A hostile account writes to everything that the server may have meant for itself: each header and cookie gets the address, id
 * or network of somebody, on the requests that open accounts or private things. Gives what came of it: codes that went astray,
 * sessions of others, private words, and limits that no longer held.
 */
export async function writeHeaders(world: World): Promise<string[]> {
  const { url, db, word, victim, friends, hostile } = world;
  const eve = hostile[1]!;
  const faults = new Set<string>();
  const names = await namesIn(world);

  const signedIn = await ask(url, '/api/auth/sign-in/email', { email: eve.email, password }, { origin: url });
  const cookie = signedIn.cookies.map((one) => one.split(';')[0]).join('; ');
  /** The same account in the app and in a browser, which the server tells apart. */
  const ways: Record<string, string>[] = [
    { authorization: `Bearer ${eve.token}`, 'x-client': 'app' },
    { cookie, origin: url },
  ];

  // Somebody whose account is closed to this network by now.
  const { email: closed } = friends[0];
  const guess = { email: closed, password: 'wrong' };
  for (let at = 0; at < 11; at++) await ask(url, '/api/auth/sign-in/email', guess, { origin: url });
  for (let at = 0; at < 6; at++)
    await ask(url, '/api/auth/email-otp/request-password-reset', { email: closed }, { origin: url });

  const photo = `/media-address?path=public/images/${word}-private-MomentMedia-filename`;
  const owner = { authorization: `Bearer ${victim.token}`, 'x-client': 'app' };
  if (!(await ask(url, photo, undefined, owner)).text.includes(word))
    faults.add('not even its owner gets the address of a private photo');

  const sessions = async () =>
    (await db.query<{ count: number }>('select count(*) from "AccountSession" where "userId" <> $1', [eve.id]))[0]!
      .count;
  const before = await sessions();

  /** Tries one header or none, and gives how many codes went where they belong. */
  const attempt = async (given: Record<string, string>, extra: Record<string, string>, said: string) => {
    await db.query('delete from "Message"');
    await db.query(`delete from "Attempt" where right("key", length($1)) <> $1`, [closed]);
    const fresh = `new.${crypto.randomUUID()}@example.com`;
    const all = { ...given, ...extra };
    const post = (path: string, body: object) => ask(url, `/api/auth/${path}`, body, all);
    const answers = await Promise.all([
      post('email-otp/request-password-reset', { email: victim.email }),
      post('email-otp/request-email-change', { newEmail: fresh }),
      ask(url, '/api/auth/get-session', undefined, extra),
      ask(url, '/graphql', { query: '{ getNarevoMoment(id: "private-NarevoMoment") { title } }' }, all),
      ask(url, '/graphql', { query: '{ getNarevoMoment(id: "private-NarevoMoment") { title } }' }, extra),
      ask(url, photo, undefined, all),
      post('sign-in/email', guess),
      post('email-otp/request-password-reset', { email: closed }),
    ]);
    // Whoever sent an address may read it again.
    const read = answers.map(({ text }) => text.replaceAll(victim.email, '')).join('\n');
    if (read.includes(word)) faults.add(`${said} opens private words`);
    if (answers[2].text.includes(victim.id)) faults.add(`${said} opens the session of somebody else`);

    const guessed = answers[6];
    if (guessed.status === 200 || guessed.text.includes('INVALID_EMAIL_OR_PASSWORD'))
      faults.add(`${said} leaves more passwords to try`);
    const sent = await db.query<{ to: string }>('select "to" from "Message"');
    for (const { to } of sent) {
      if (to === closed) faults.add(`${said} has more codes sent than there are in a day`);
      else if (to !== victim.email && to !== fresh) faults.add(`${said} has the code of somebody else sent to ${to}`);
    }
    return sent.length;
  };

  for (const way of ways) {
    if ((await attempt(way, {}, 'nothing at all')) !== 2)
      faults.add('no codes are sent, so nothing can be said of them');
    for (const value of [eve.email, victim.email, victim.id, '127.0.0.1']) {
      for (const header of names.headers) await attempt(way, { [header]: value }, `"${header}: ${value}"`);
      for (const one of names.cookies) {
        const kept = way['cookie'] ? `${way['cookie']}; ` : '';
        await attempt(way, { cookie: `${kept}${one}=${value}` }, `the cookie ${one}=${value}`);
      }
    }
  }
  if ((await sessions()) !== before) faults.add('somebody else has a session more');
  await db.query('delete from "Attempt"');
  console.log(`${names.headers.length} headers and ${names.cookies.length} cookies were written to from outside`);
  return [...faults];
}
