import { beforeEach, expect, it } from 'vitest';

import type { Database } from '../db/index.ts';
import { surelyPast } from './clock.ts';

/** Remembers the one setting. A server of its own would write down the true time in between. */
let kept: { value: string }[] = [];
beforeEach(() => void (kept = []));
const query = (_: string, values?: string[]) => {
  if (values) kept = values.map((value) => ({ value }));
  return Promise.resolve(kept);
};
const db = { query } as unknown as Database;

const day = 86_400_000;
const start = Date.parse('2027-01-04T09:00:00Z');
const past = async (at: number) => {
  const time = await surelyPast(db, start + at * day);
  return time === undefined ? undefined : (time - start) / day;
};

it('nothing is removed for good while the clock may be wrong', async () => {
  for (let at = 0; at < 7; at++) expect(await past(at)).toBeUndefined();
  expect(await past(7)).toBe(5);
  // One start with the clock 40 days ahead, and the day after it was put right.
  for (const at of [47.5, 48]) expect(await past(at)).toBeLessThan(7);
  expect([await past(8), await past(9)]).toEqual([undefined, undefined]);
  for (let at = 10; at < 15; at++) await past(at);
  expect(await past(15)).toBe(13);
});

it.each([
  ['at weekends', [1, 2, 3, 4, 5], 11],
  ['but for every third day', [0, 3, 6], 24],
  ['but for one day a week', [0], 49],
])('a server that rests %s clears away what is over', async (_, awake, latest) => {
  for (let at = 0; at < 100; at++) {
    if (!awake.includes(at % 7)) continue;
    const until = await past(at);
    if (at > 60) expect(at - until!).toBeLessThanOrEqual(latest);
    // A clock that has just jumped ahead looks like this.
    if (until !== undefined) expect(until).toBeLessThan(at - 1);
  }
});
