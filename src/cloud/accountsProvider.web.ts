import { remember } from '../device/tabMemory';
import { ask, reasonOf, type Reason, type SignedIn } from './accounts.ts';
import type { Provider } from './accountsProvider';
import { AWAY } from './providers.ts';

export type { Provider };

/** Leaves for the provider's page. Whoever comes back with a session begins at `door`, others where they were. */
export async function signInWith(provider: Provider, language: string, door: string): Promise<SignedIn> {
  const answer = await ask<{ url: string }>('/api/auth/sign-in/social', {
    provider,
    callbackURL: door,
    errorCallbackURL: location.pathname + location.search,
    additionalData: { language },
  });
  if (!answer.ok) return answer;
  remember(AWAY, {});
  location.assign(answer.url);
  // Only somebody who presses "back" over there sees this page again.
  return new Promise((resolve) =>
    window.addEventListener('pageshow', () => resolve({ ok: false, reason: 'cancelled' }), { once: true }),
  );
}

/** Why the way through a provider's page, which led back here, came to nothing. The app has changed the address since. */
export function providerFailure(): Reason | undefined {
  const [opened] = performance.getEntriesByType('navigation');
  const error = opened && new URL(opened.name).searchParams.get('error');
  return error ? (reasonOf(error) ?? 'server') : undefined;
}

/** Tells why somebody who comes back from a provider's page is not signed in. */
export function resumeSignIn(): Promise<SignedIn | undefined> {
  const reason = providerFailure();
  return Promise.resolve(reason && { ok: false, reason });
}
