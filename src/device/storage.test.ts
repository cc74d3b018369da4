import { beforeEach, expect, test, vi } from 'vitest';

import { storage as phone } from './storage.ts';
import { storage as browser } from './storage.web.ts';

beforeEach(() => localStorage.clear());

test.each([
  ['phone', phone],
  ['browser', browser],
])('a %s gives back what it was given, and forgets it whole', async (_, storage) => {
  const long = `${'📓 שלום '.repeat(200_000)}end`;
  await storage.setAll([
    ['long', long],
    ['short', '§ 7'],
  ]);
  expect((await storage.get('long')) === long).toBe(true);
  expect((await storage.keys()).toSorted()).toEqual(['long', 'short']);
  await storage.set('long', 'now short');
  expect(await storage.getAll(['long', 'short', 'none'])).toEqual([
    ['long', 'now short'],
    ['short', '§ 7'],
    ['none', null],
  ]);
  await storage.remove('long');
  expect(Object.keys(localStorage)).toEqual(['short']);
});

test('no row on a phone is longer than Android can read', async () => {
  await phone.set('long', '📓'.repeat(1_000_000));
  const sizes = Object.values(localStorage as Record<string, string>).map(
    (row) => new TextEncoder().encode(row).length,
  );
  expect(Math.max(...sizes)).toBeLessThan(2_000_000);
});

test('a browser that has no room for all texts keeps none of them, and what was there before', async () => {
  await browser.set('a', 'old');
  const set = vi.spyOn(Storage.prototype, 'setItem').mockImplementationOnce(function (this: Storage, key, text) {
    set.mockRestore();
    this.setItem(key, text);
    vi.spyOn(Storage.prototype, 'setItem').mockImplementationOnce(() => {
      throw new Error('full');
    });
  });
  await expect(
    browser.setAll([
      ['a', 'new'],
      ['b', 'more'],
    ]),
  ).rejects.toThrow('full');
  vi.restoreAllMocks();
  expect({ ...localStorage }).toEqual({ a: 'old' });
});
