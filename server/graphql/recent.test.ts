/*
 * Follows one cache with room for 10 through eviction, replacement and refusal.
 */
import { expect, it } from 'vitest';

import { Recent } from './recent.ts';

it('forgets what was used longest ago, once there is too much', () => {
  const recent = new Recent<string>(10);
  for (const key of ['a', 'b', 'c']) recent.set(key, key, 3);
  recent.get('a');
  recent.set('d', 'd', 3);
  expect(['a', 'b', 'c', 'd'].map((key) => recent.get(key))).toEqual(['a', undefined, 'c', 'd']);
  // Replacing takes 9 to 6, then to 14; c and d go, leaving 8.
  recent.set('a', 'new', 8);
  expect(['a', 'c', 'd'].map((key) => recent.get(key))).toEqual(['new', undefined, undefined]);
  recent.set('huge', 'x', 11);
  expect(recent.get('huge')).toBeUndefined();
});
