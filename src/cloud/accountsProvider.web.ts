import { ask, reasonOf, type Reason, type SignedIn } from './accounts.ts';
import type { Provider } from './accountsProvider';

export type { Provider };

/** Leaves for the provider's page, which leads back to this address with the session in place. */
export async function signInWith(provider: Provider, language: string): Promise<SignedIn> {
  const here = location.pathname + location.search;
  const answer = await ask<{ url: string }>('/api/auth/sign-in/social', {
    provider,
    callbackURL: here,
    errorCallbackURL: here,
    additionalData: { language },
  });
  if (!answer.ok) return answer;
  location.assign(answer.url);
  // Only somebody who presses "back" over there sees this page again.
  return new Promise((resolve) => window.addEventListener('pageshow', () => resolve({ ok: false, reason: 'cancelled' }), { once: true }));
}

/** Why the way through a provider's page, which ended with this address, came to nothing. Told once. */
export function providerFailure(): Reason | undefined {
  const address = new URL(location.href);
  const error = address.searchParams.get('error');
  if (!error) return undefined;
  for (const name of ['error', 'error_description']) address.searchParams.delete(name);
  history.replaceState(history.state, '', address);
  return reasonOf(error) ?? 'server';
}
