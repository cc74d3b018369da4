import { act, renderHook } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { lengthOf, useLookUp, type Answer } from './lookUp.ts';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const settled = (work: () => void) =>
  act(() => {
    work();
    return Promise.resolve();
  });

/** A search whose answers come when the test says so. */
function searching() {
  const asked = new Map<string, PromiseWithResolvers<Answer<string>>>();
  const find = vi.fn((text: string) => {
    const answer = Promise.withResolvers<Answer<string>>();
    asked.set(text, answer);
    return answer.promise;
  });
  const way = { find, fewest: 2, debounce: 400 };
  const { result, rerender } = renderHook(({ text }) => useLookUp(text, way), { initialProps: { text: '' } });
  return {
    result,
    find,
    type: (text: string, rests = 400) => {
      rerender({ text });
      act(() => void vi.advanceTimersByTime(rests));
    },
    answer: (text: string) => settled(() => asked.get(text)!.resolve({ items: [text], failed: false })),
    fail: (text: string) => settled(() => asked.get(text)!.reject(new Error('offline'))),
  };
}

test('only a text that rests is looked up, and a late answer to an earlier one shows nothing', async () => {
  const { result, find, type, answer } = searching();
  type('a');
  type('an', 100);
  type('ann');
  type('anna');
  expect(find.mock.calls).toEqual([['ann'], ['anna']]);
  await answer('anna');
  await answer('ann');
  expect(result.current.answer?.items).toEqual(['anna']);
  type('annab', 0);
  expect(result.current).toMatchObject({ searching: true, answer: undefined });
});

test('what could not be looked up is asked for again', async () => {
  const { result, find, type, answer, fail } = searching();
  type('anna');
  await fail('anna');
  expect(result.current.answer).toMatchObject({ items: [], failed: true });
  act(() => result.current.again());
  type('anna');
  expect(find).toHaveBeenCalledTimes(2);
  await answer('anna');
  expect(result.current.answer).toMatchObject({ items: ['anna'], failed: false });
});

test.each(['東京', '김민', 'ひろ', 'Ann'])('%s is long enough for a search of three letters', (text) =>
  expect(lengthOf(text)).toBeGreaterThanOrEqual(3),
);
