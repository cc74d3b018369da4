/*
 * Runs useTimeText on a fake clock to check what makes a text redraw: a full minute, a change of
 * language, or the page coming back into view. The hook's single timer is shared by the whole
 * module, so each test has to end with its hooks unmounted.
 */
import { act, cleanup, renderHook } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { setLanguage } from '../i18n/index.ts';
import { momentDate, timeAgo } from './dates.ts';
import { useTimeText } from './timeText.ts';

// Ninety seconds before midnight in local time: the first tick is due after 30 seconds, the second
// at midnight.
beforeEach(() => void vi.useFakeTimers({ now: new Date(2027, 0, 15, 23, 58, 30) }));
afterEach(async () => {
  // Unmounting comes first, while the fake clock is still in place, so that the hook clears its
  // timer on the clock that set it.
  cleanup();
  vi.useRealTimers();
  vi.restoreAllMocks();
  await setLanguage('en');
});

const MINUTE = 60_000;
const pass = (time: number) => act(() => vi.advanceTimersByTimeAsync(time));

test('an age that stays on the screen grows older, and a day ends at midnight', async () => {
  const written = new Date().toISOString();
  const age = renderHook(() => useTimeText(() => timeAgo(written)));
  const day = renderHook(() => useTimeText(() => new Date().toDateString()));
  expect(age.result.current).toBe('Just now');
  // This ends exactly at midnight, when the text is 90 seconds old, which reads as one full
  // minute.
  await pass(1.5 * MINUTE);
  expect(day.result.current).toBe('Sat Jan 16 2027');
  expect(age.result.current).toBe('1 minute ago');
  await pass(180 * MINUTE);
  expect(age.result.current).toBe('3 hours ago');
});

test('times follow the language', async () => {
  const { result } = renderHook(() => useTimeText(() => momentDate('2027-01-15T12:00:00')));
  await act(() => setLanguage('de'));
  expect(result.current).toBe('15.01.2027, 12:00');
});

test('nobody counts minutes behind other pages, and whoever comes back reads the right time at once', async () => {
  const written = new Date().toISOString();
  const { result, unmount } = renderHook(() => useTimeText(() => timeAgo(written)));
  const turn = (hidden: boolean) => {
    vi.spyOn(document, 'visibilityState', 'get').mockReturnValue(hidden ? 'hidden' : 'visible');
    act(() => void document.dispatchEvent(new Event('visibilitychange')));
  };
  turn(true);
  expect(vi.getTimerCount()).toBe(0);
  await pass(120 * MINUTE);
  // No timer ran for two hours, so the new text can only come from the tick that the return itself
  // sets off.
  turn(false);
  expect(result.current).toBe('2 hours ago');
  unmount();
  expect(vi.getTimerCount()).toBe(0);
});
