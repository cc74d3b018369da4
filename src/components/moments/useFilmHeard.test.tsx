import { NavigationContext } from '@react-navigation/native';
import { renderHook } from '@testing-library/react';
import type { VideoPlayer } from 'expo-video';
import type { ContextType } from 'react';
import { expect, test, vi } from 'vitest';
import '../testing/dom.ts';
import { useFilmHeard } from './useFilmHeard.ts';

// The library's own start can't run outside an app.
vi.mock('expo', () => ({ useEvent: (_player: object, _name: string, now: object) => now }));

test('a film falls silent when another one starts, and when another page covers it', () => {
  let cover = () => {};
  const addListener = (_: string, listener: () => void) => {
    cover = listener;
    return () => undefined;
  };
  const page = { addListener } as unknown as ContextType<typeof NavigationContext>;
  const [first, second] = [vi.fn(), vi.fn()];
  for (const pause of [first, second])
    renderHook(() => useFilmHeard({ playing: true, pause } as unknown as VideoPlayer), {
      wrapper: ({ children }) => <NavigationContext value={page}>{children}</NavigationContext>,
    });
  expect([first, second].map(({ mock }) => mock.calls.length)).toEqual([1, 0]);
  cover();
  expect(second).toHaveBeenCalledTimes(1);
});
