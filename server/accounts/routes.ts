import { isAPIError } from 'better-auth/api';

import type { Database } from '../db/index.ts';
import { Refusal } from '../errors.ts';
import { atMost, type Http, type HttpContext } from '../http.ts';
import type { Settings } from '../settings.ts';
import { endpoints } from './checks.ts';
import type { Accounts } from './index.ts';
import { allow } from './limits.ts';
import { addressHeader, networkAddress } from './network.ts';
import type { Sessions } from './session.ts';
import { serveStandIns } from './social.ts';
import { serveVerify } from './verify.ts';

const root = '/api/auth';
const open = new Set(Object.keys(endpoints));
const isOpen = (path: string) => open.has(path) || open.has(path.replace(/[^/]*$/, '*'));

/** The addresses under which people sign up, in and out. */
export async function serveAccounts(
  http: Http,
  db: Database,
  accounts: Accounts,
  sessions: Sessions,
  settings: Settings,
): Promise<void> {
  const { createAuthCookie } = await accounts.$context;
  const challengeCookie = createAuthCookie('challenge').name;
  const from = networkAddress(settings);

  /** Questions that the library doesn't count: so many a minute for each network address. */
  const count = async (context: HttpContext, what: string, most: number) => {
    const network = from(context);
    if (!accounts.isFree(network) && !(await allow(db, `${what} ${network}`, { most, seconds: 60 })))
      throw new Refusal('tooMany', 'too many requests; try again in a minute');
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

  http.all(`${root}/*`, atMost(64 * 1024), async (context) => {
    const { raw, path } = context.req;
    if (!isOpen(path.slice(root.length))) return context.notFound();
    const headers = new Headers(raw.headers);
    headers.set(addressHeader, from(context));
    // Phones have no safe place for cookies. What a browser keeps as one travels in a header of its own, which no page can ask for.
    const isApp = headers.get('x-client') === 'app' && !headers.has('sec-fetch-site');
    if (isApp) {
      headers.set('cookie', `${challengeCookie}=${headers.get('x-challenge') ?? ''}`);
      headers.set('origin', settings.publicUrl ?? new URL(raw.url).origin);
    }

    const answer = await accounts.handler(new Request(raw, { headers }));
    if (raw.method === 'POST') sessions.forget(raw.headers);
    const given = new Response(answer.body, answer);
    if (isApp) {
      const challenge = given.headers.getSetCookie().find((cookie) => cookie.startsWith(`${challengeCookie}=`));
      if (challenge) given.headers.set('x-challenge', challenge.slice(challengeCookie.length + 1).split(';')[0]!);
      given.headers.delete('set-cookie');
    } else given.headers.delete('set-auth-token');
    return given;
  });

  serveVerify(http, db, accounts, (context) => count(context, 'exists', 30));
  if (!settings.production) serveStandIns(http);
}
