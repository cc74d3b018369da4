import { act, renderHook } from '@testing-library/react';
import { expect, test, vi } from 'vitest';

import { toasts } from '../../messages/toast.ts';
import { useSound } from './useSound.ts';

const { player, heard } = vi.hoisted(() => ({
  player: { play: vi.fn(), replace: vi.fn(), pause: vi.fn() },
  heard: { now: { error: null as string | null }, tell: (_status: { error: string | null }) => {} },
}));
// The library's own start can't run outside an app.
vi.mock('expo', () => ({
  useEventListener: (_player: unknown, _name: string, listen: typeof heard.tell) => (heard.tell = listen),
}));
vi.mock('expo-audio', () => ({
  setAudioModeAsync: () => Promise.resolve(),
  useAudioPlayer: () => player,
  useAudioPlayerStatus: () => heard.now,
}));

test('a recording that could not be fetched is fetched again for whoever wants to hear it, or says why not', async () => {
  const { result, rerender } = renderHook(() => useSound('/waves.m4a'));
  const fail = () => {
    heard.now = { error: 'no network' };
    heard.tell(heard.now);
    rerender();
  };
  fail();
  // Nobody has asked for it yet.
  expect(toasts.get()).toBeNull();

  await act(() => result.current.play(false));
  expect(player.replace).toHaveBeenCalledExactlyOnceWith('/waves.m4a');
  expect(player.play).toHaveBeenCalledTimes(1);
  fail();
  expect(toasts.get()).toMatchObject({ type: 'error' });
});
