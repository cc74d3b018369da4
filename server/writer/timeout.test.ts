/*
 * Checks, on a clock that the test moves itself, when `promptly` gives up a writer and when it
 * lets one go on. The cases tell three waits apart: 15 seconds for the first sign, 45 for the
 * first word after it, and 15 between words, so 5 + 45 ends at 50 and 5 + 1 + 15 at 21.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';

import { promptly, whole } from './index.ts';
import type { Wish, Write } from './wish.ts';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/** A service that sends each piece so many seconds after the one before. */
const service = (pieces: readonly (readonly [number, string])[]): Write =>
  async function* (_, signal) {
    for (const [seconds, piece] of pieces) {
      await new Promise((resolve, reject) => {
        setTimeout(resolve, seconds * 1000);
        signal.addEventListener('abort', () => reject(signal.reason as Error));
      });
      yield piece;
    }
  };

it.each([
  [
    'waits for one that has answered and thinks',
    [
      [5, ''],
      [40, 'Peas'],
      [14, '!'],
    ],
    'Peas!',
    59,
  ],
  ['gives up one that never answers', [[100, '']], undefined, 15],
  [
    'gives up one that thinks for ever',
    [
      [5, ''],
      [100, 'Peas'],
    ],
    undefined,
    50,
  ],
  [
    'gives up one that falls silent after the first words',
    [
      [5, ''],
      [1, 'Peas'],
      [100, '!'],
    ],
    undefined,
    21,
  ],
] as const)('%s', async (_, pieces, expected, seconds) => {
  const began = Date.now();
  const write = promptly(service(pieces), 45_000);
  const ended = whole(write({} as Wish, new AbortController().signal)).then(
    (text) => [text, Date.now() - began],
    () => [undefined, Date.now() - began],
  );
  // Goes beyond every case in the table. The async form lets promises settle between timers,
  // without which the next piece would never set its own.
  await vi.advanceTimersByTimeAsync(200_000);
  expect(await ended).toEqual([expected, seconds * 1000]);
});
