/*
 * Checks the two pure helpers for keyboard choice, feeding each result back in as the next
 * position.
 */
import { expect, test } from 'vitest';
import { createTypeAhead, moveTo } from './choosing.ts';

test('keys move inside the list and stop at its ends', () => {
  const keys = ['ArrowUp', 'ArrowDown', 'End', 'ArrowDown', 'Home', 'PageDown', 'x'];
  let at = 0;
  expect(keys.map((key) => (at = moveTo(key, at, 4) ?? at))).toEqual([0, 1, 3, 3, 0, 3, 3]);
});

test('typing finds entries by their beginning, and a letter typed again the next one', () => {
  const labels = ['Anna', 'Ben', 'Bea', 'Élise', 'boris'];
  const find = createTypeAhead();
  let at = 0;
  const type = (key: string, now: number) => (at = find(key, labels, at, now) ?? at);
  expect([type('b', 1000), type('e', 1100), type('a', 1200)]).toEqual([1, 1, 2]);
  // From 2 the search starts at 3, so it finds 4, then wraps past Anna to 1; a repeated letter
  // never becomes the prefix "bb".
  expect([type('b', 5000), type('b', 5100), type('b', 5200)]).toEqual([4, 1, 2]);
  expect([type('é', 9000), type('z', 19000), type('Shift', 19100)]).toEqual([3, 3, 3]);
});
