import type { ComponentRef } from 'react';
import { AppState, Dimensions, type AppStateStatus, type View } from 'react-native';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { watchInView } from './inView.ts';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test('what was in view is seen anew when somebody comes back to the app, so that its film goes on', () => {
  vi.spyOn(Dimensions, 'get').mockReturnValue({ width: 390, height: 844, scale: 3, fontScale: 1 });
  const state = vi.spyOn(AppState, 'currentState', 'get');
  let tell = (_: AppStateStatus) => {};
  vi.spyOn(AppState, 'addEventListener').mockImplementation((_, listener) => {
    tell = (next) => {
      state.mockReturnValue(next);
      listener(next);
    };
    return { remove: () => undefined };
  });
  const view = {
    measureInWindow: (done: (...place: number[]) => void) => done(0, 0, 100, 100),
  } as unknown as ComponentRef<typeof View>;
  const seen: boolean[] = [];
  const stop = watchInView(view, (inside) => seen.push(inside));
  vi.advanceTimersByTime(500);
  tell('background');
  expect(seen).toEqual([true, false]);
  vi.advanceTimersByTime(500);
  expect(seen).toEqual([true, false]);
  tell('active');
  vi.advanceTimersByTime(500);
  expect(seen).toEqual([true, false, true]);
  stop();
  expect(vi.getTimerCount()).toBe(0);
});
