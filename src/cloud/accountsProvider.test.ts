import { expect, test } from 'vitest';

import { providerFailure } from './accountsProvider.web.ts';

test.each([
  ['access_denied', 'cancelled'],
  ['account_not_linked', 'exists'],
  ['state_mismatch', 'server'],
])('a way through a provider that ended with %s is told once, and leaves a clean address', (error, reason) => {
  history.replaceState({ key: 1 }, '', `/login?tab=2&error=${error}&error_description=x#top`);
  expect(providerFailure()).toBe(reason);
  expect(location.pathname + location.search + location.hash).toBe('/login?tab=2#top');
  expect(history.state).toEqual({ key: 1 });
  expect(providerFailure()).toBeUndefined();
});
