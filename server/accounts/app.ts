import { createHash, randomBytes } from 'node:crypto';

import type { BetterAuthPlugin } from 'better-auth';
import { APIError, createAuthEndpoint, getSessionFromCtx } from 'better-auth/api';
import { expireCookie, setSessionCookie } from 'better-auth/cookies';

import appJson from '../../app.json' with { type: 'json' };
import { codeSeconds } from './messages.ts';

/** The scheme under which phones hand an address to the app. */
const scheme = appJson.expo.ios.scheme[0]!;
const sealed = (text: string) => createHash('sha256').update(text).digest('base64url');
const keptAs = (code: string, seal: string) => `app-sign-in:${sealed(`${code}.${seal}`)}`;

/**
 * Phones sign in with a provider in the system's browser, which then hands the session over to the app.
 * The code that comes back with the app's address is worth nothing without the secret that the app has kept to itself.
 */
export const appSignIn = () =>
  ({
    id: 'app-sign-in',
    endpoints: {
      finishInApp: createAuthEndpoint('/app/finish', { method: 'GET' }, async (ctx) => {
        const { seal = '', error } = ctx.query as Record<string, string | undefined>;
        const back = (answer: Record<string, string>) =>
          ctx.redirect(`${scheme}://sign-in?${new URLSearchParams(answer).toString()}`);
        const session = await getSessionFromCtx(ctx);
        // Only a sign-in that has just happened: an older session was not meant for the app.
        const isNew = session && Date.now() - session.session.createdAt.getTime() < 60_000;
        const { name } = ctx.context.createAuthCookie('two_factor');
        const given = isNew ? session.session.token : await ctx.getSignedCookie(name, ctx.context.secret);
        if (error || !given) throw back({ error: error ?? 'not_signed_in' });
        const code = randomBytes(24).toString('base64url');
        await ctx.context.internalAdapter.createVerificationValue({
          identifier: keptAs(code, seal),
          value: given,
          expiresAt: new Date(Date.now() + 60_000),
        });
        // The app takes the session along, or the sign-in that waits for its second factor; the browser keeps neither.
        expireCookie(ctx, ctx.context.authCookies.sessionToken);
        expireCookie(ctx, ctx.context.createAuthCookie('two_factor'));
        throw back({ code });
      }),

      sessionForApp: createAuthEndpoint('/app/session', { method: 'POST' }, async (ctx) => {
        const { code, secret } = (ctx.body ?? {}) as Record<string, unknown>;
        const kept = await ctx.context.internalAdapter.consumeVerificationValue(
          keptAs(String(code), sealed(String(secret))),
        );
        const value = kept && kept.expiresAt > new Date() ? kept.value : '';
        if (value.startsWith('2fa-')) {
          const cookie = ctx.context.createAuthCookie('two_factor', { maxAge: codeSeconds });
          await ctx.setSignedCookie(cookie.name, value, ctx.context.secret, cookie.attributes);
          return ctx.json({ twoFactorRedirect: true });
        }
        const session = value && (await ctx.context.internalAdapter.findSession(value));
        if (!session)
          throw new APIError('UNAUTHORIZED', {
            code: 'INVALID_TOKEN',
            message: 'this sign-in has been used or has taken too long',
          });
        await setSessionCookie(ctx, session);
        return ctx.json({});
      }),
    },
  }) satisfies BetterAuthPlugin;
