import type { BetterAuthOptions, BetterAuthPlugin } from 'better-auth';
import type { OAuthProvider } from 'better-auth/oauth2';

import type { Http } from '../http.ts';
import { openSealed, seal } from '../secret.ts';
import type { Settings } from '../settings.ts';

export const providerNames = { google: 'Google', apple: 'Apple', facebook: 'Facebook' } as const;
export type ProviderId = keyof typeof providerNames;
const ids = Object.keys(providerNames) as ProviderId[];

interface Profile {
  email: string;
  name: string;
}

/** The providers whose settings are given. `makeRoom` hears of an address before an account is made with it. */
export function realProviders(
  given: Settings['providers'],
  makeRoom: (email: string) => Promise<void>,
): NonNullable<BetterAuthOptions['socialProviders']> {
  const settings = (id: ProviderId) => {
    const keys = given[id];
    if (!keys) return undefined;
    const mapProfileToUser = async (profile: { email?: string }) => {
      if (profile.email) await makeRoom(profile.email.toLowerCase());
      return {};
    };
    // A token handed in by a browser would get past the second factor, which is asked for after the provider's page.
    return { [id]: { ...keys, mapProfileToUser, disableIdTokenSignIn: true } };
  };
  return Object.assign({}, ...ids.map(settings)) as NonNullable<BetterAuthOptions['socialProviders']>;
}

/** Pages of this server that play the providers without settings, so that the whole way can be tried on one machine. */
export function standIns(real: object, key: string, makeRoom: (email: string) => Promise<void>): BetterAuthPlugin {
  const played = ids.filter((id) => !(id in real));
  return {
    id: 'stand-in-providers',
    init: (context) => ({
      context: {
        socialProviders: [
          ...context.socialProviders,
          ...played.map((id): OAuthProvider<Profile> => ({
            id,
            name: providerNames[id],
            accountSubject: ({ profile }) => profile.email,
            createAuthorizationURL: ({ state, redirectURI }) => {
              const page = new URL(`/dev/sign-in/${id}`, redirectURI);
              page.search = new URLSearchParams({ state, to: redirectURI }).toString();
              return page;
            },
            // The code is the profile that was typed on the page, and only the page can make one.
            validateAuthorizationCode: ({ code }) => Promise.resolve({ accessToken: openSealed(key, code) }),
            getUserInfo: async ({ accessToken = '' }) => {
              const { email, name } = JSON.parse(accessToken) as Profile;
              await makeRoom(email);
              // Facebook never says that an address is confirmed.
              return { user: { email, name, emailVerified: id !== 'facebook' }, data: { email, name } };
            },
          })),
        ],
      },
    }),
  };
}

const escaped = (text: string) => text.replace(/[&<>"']/g, (sign) => `&#${sign.charCodeAt(0)};`);

const page = (name: string, hidden: Record<string, string>) => `<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>Sign in with ${name} (local)</title>
<style>
  :root { color-scheme: light dark; font: 16px/1.5 system-ui, sans-serif }
  body { max-width: 22rem; margin: 10vh auto; padding: 0 1rem }
  label { display: block; margin-top: 1rem }
  input { display: block; box-sizing: border-box; width: 100%; padding: .6rem; font: inherit }
  button { margin: 1.5rem .5rem 0 0; padding: .6rem 1.2rem; font: inherit }
</style>
<main>
  <h1>${name}</h1>
  <p>This page stands in for ${name} on a machine without its settings. Anybody can be anybody here.</p>
  <form method="post">
    ${Object.entries(hidden)
      .map(([key, value]) => `<input type="hidden" name="${key}" value="${escaped(value)}">`)
      .join('')}
    <label>E-mail address <input name="email" type="email" autocomplete="email" required autofocus></label>
    <label>Name <input name="name" autocomplete="name" required></label>
    <button>Continue</button><button name="cancel" value="yes" formnovalidate>Cancel</button>
  </form>
</main>
</html>`;

/** Serves the pages of the stand-ins; never in production. */
export function serveStandIns(http: Http, key: string): void {
  http.get('/dev/sign-in/:provider', (context) => {
    const name = providerNames[context.req.param('provider') as ProviderId];
    if (!name) return context.notFound();
    return context.html(page(name, { state: context.req.query('state') ?? '', to: context.req.query('to') ?? '' }));
  });
  http.post('/dev/sign-in/:provider', async (context) => {
    const { state, to, email, name, cancel } = await context.req.parseBody<Record<string, string>>();
    const back = new URL(to ?? '/', context.req.url);
    if (back.host !== new URL(context.req.url).host)
      return context.text('This page only leads back to its own server.', 400);
    const profile = seal(key, JSON.stringify({ email: email?.toLowerCase(), name }));
    back.search = new URLSearchParams([
      cancel ? ['error', 'access_denied'] : ['code', profile],
      ['state', state ?? ''],
    ]).toString();
    return context.redirect(back.href);
  });
}
