import { expect, test } from 'vitest';

import { providerFailure } from './accountsProvider.web.ts';

test.each([
  ['?tab=2&error=access_denied&error_description=x#top', 'cancelled'],
  ['?error=account_not_linked', 'exists'],
  ['?error=state_mismatch', 'server'],
  ['?tab=2', undefined],
])('a page that a provider has led to with "%s" tells: %s', (query, reason) => {
  performance.getEntriesByType = () => [{ name: `http://localhost/sign-in${query}` } as PerformanceEntry];
  expect(providerFailure()).toBe(reason);
});
