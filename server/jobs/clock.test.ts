import { expect, it } from 'vitest';

import type { Database } from '../db/index.ts';
import { surelyPast } from './clock.ts';

/** Remembers the one setting. A server of its own would write down the true time in between. */
let kept: { value: string }[] = [];
const query = (_: string, values?: string[]) => {
  if (values) kept = values.map((value) => ({ value }));
  return Promise.resolve(kept);
};
const db = { query } as unknown as Database;

const day = 86_400_000;

it('nothing is removed for good while the clock may be wrong', async () => {
  const start = Date.now();
  const past = async (at: number) => {
    const time = await surelyPast(db, start + at * day);
    return time === undefined ? undefined : (time - start) / day;
  };
  for (let at = 0; at < 7; at++) expect(await past(at)).toBeUndefined();
  expect(await past(7)).toBe(5);
  // One start with the clock 40 days ahead, and the day after it was put right.
  expect([await past(47.5), await past(48), await past(8), await past(9)]).toEqual(Array(4).fill(undefined));
  for (let at = 10; at < 15; at++) await past(at);
  expect(await past(15)).toBe(13);
});
