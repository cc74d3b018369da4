import { isAPIError } from 'better-auth/api';
import { getCookie } from 'hono/cookie';

import { allow, day } from '../capacity/limits.ts';
import { Turns } from '../capacity/turns.ts';
import type { Database } from '../db/index.ts';
import { Refusal } from '../errors.ts';
import { atMost, type Http, type HttpContext } from '../http.ts';
import { spared } from '../memory.ts';
import type { Settings } from '../settings.ts';
import { endpoints } from './checks.ts';
import type { Accounts } from './index.ts';
import { networkAddress } from './network.ts';
import { note } from './noted.ts';
import type { Sessions } from './session.ts';
import { serveStandIns } from './social.ts';
import { deviceCookie, deviceHeader } from './tries.ts';
import { serveVerify } from './verify.ts';

const root = '/api/auth';
const open = new Set(Object.keys(endpoints));
const isOpen = (path: string) => open.has(path) || open.has(`${path.slice(0, path.lastIndexOf('/') + 1)}*`);

/** The addresses under which people sign up, in and out. */
export async function serveAccounts(
  http: Http,
  db: Database,
  accounts: Accounts,
  sessions: Sessions,
  settings: Settings,
): Promise<void> {
  const { createAuthCookie } = await accounts.$context;
  /** What a browser keeps between a question and its answer: a device's key is asked for, or a second factor. */
  const between = ['challenge', 'two_factor'].map((name) => createAuthCookie(name).name);
  const from = networkAddress(settings);
  const secure = settings.publicUrl?.startsWith('https:') ? '; Secure' : '';
  const deviceCookieRules = `Path=${root}; Max-Age=${365 * day}; HttpOnly; SameSite=Lax${secure}`;
  /** Each password that is checked takes a thread for itself, and 32 MB. */
  const turns = new Turns(spared(6));

  /** Questions that the library doesn't count: so many for each network address. */
  const count = async (context: HttpContext, what: string, most: number, seconds = 60) => {
    const network = from(context);
    if (!accounts.isFree(network) && !(await allow(db, `${what} ${network}`, { most, seconds })))
      throw new Refusal('tooMany', 'too many requests; try again later');
  };

  // Where a phone's browser begins the way through a provider: the same browser has to bring the cookies at its end.
  http.get(`${root}/app/start/:provider`, async (context) => {
    await count(context, 'start', 40);
    const { seal = '', language } = context.req.query();
    const done = `${root}/app/finish?${new URLSearchParams({ seal }).toString()}`;
    try {
      const { headers, response } = await accounts.api.signInSocial({
        body: {
          provider: context.req.param('provider'),
          callbackURL: done,
          errorCallbackURL: done,
          additionalData: { language },
        },
        headers: context.req.raw.headers,
        returnHeaders: true,
      });
      for (const cookie of headers.getSetCookie()) context.header('set-cookie', cookie, { append: true });
      return context.redirect(response.url!);
    } catch (error) {
      if (!isAPIError(error)) throw error;
      return context.redirect(`${done}&error=${error.body?.code ?? 'failed'}`);
    }
  });

  const answer = async (context: HttpContext, url: string) => {
    const { raw } = context.req;
    const headers = new Headers(raw.headers);
    // Phones have no safe place for cookies. What a browser keeps as one travels in a header of its own, which no page can ask for.
    const isApp = headers.get('x-client') === 'app' && !headers.has('sec-fetch-site');
    if (isApp) {
      const kept = headers.get('x-challenge') ?? '';
      if (between.some((name) => kept.startsWith(`${name}=`))) headers.set('cookie', kept.split(';')[0]!);
      else headers.delete('cookie');
      headers.set('origin', settings.publicUrl ?? new URL(raw.url).origin);
    }

    const { method } = raw;
    const body = raw.body && (await raw.arrayBuffer());
    const request = new Request(url, { method, headers, body });
    const shown = isApp ? headers.get(deviceHeader) : getCookie(context, deviceCookie);
    note(request, { network: from(context), device: shown ?? '' });
    const go = () => accounts.handler(request);
    // A provider may let its answer wait, and nobody else should wait with it.
    const waits = new URL(url).pathname.startsWith(`${root}/callback/`);
    const answered = await (waits ? go() : turns.take(from(context), go));
    if (method === 'POST') sessions.forget(raw.headers);
    const given = new Response(answered.body, answered);
    if (isApp) {
      const kept = given.headers.getSetCookie().find((cookie) => between.some((name) => cookie.startsWith(`${name}=`)));
      if (kept) given.headers.set('x-challenge', kept.split(';')[0]!);
      given.headers.delete('set-cookie');
    } else given.headers.delete('set-auth-token');
    const device = answered.headers.get(deviceHeader);
    // A sign-in that still waits for its second factor makes no device known.
    if (!answered.headers.has('set-auth-token')) given.headers.delete(deviceHeader);
    else if (device && !isApp) {
      given.headers.delete(deviceHeader);
      given.headers.append('set-cookie', `${deviceCookie}=${device}; ${deviceCookieRules}`);
    }
    return given;
  };

  http.all(`${root}/*`, atMost(64 * 1024), (context) => {
    const { url, path } = context.req;
    return isOpen(path.slice(root.length)) ? answer(context, url) : context.notFound();
  });
  for (const name of ['restore-account', 'recover', 'delete-account', 'accounts'])
    http.post(`/v1/${name}`, atMost(4096), (context) =>
      answer(context, new URL(`${root}/${name}`, context.req.url).href),
    );

  serveVerify(http, db, accounts, async (context) => {
    await count(context, 'exists', 30);
    await count(context, 'exists today', 1000, day);
  });
  if (!settings.production) serveStandIns(http, accounts.profiles);
}
