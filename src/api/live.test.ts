import { AppState, type AppStateStatus } from 'react-native';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import '../components/testing/dom.ts';
import { mainReducer } from '../state/main.ts';
import { followNews, goLive } from './live.ts';

const line = vi.hoisted(() => ({ isLive: vi.fn(() => false), listen: vi.fn(), stop: vi.fn(), fails: true }));
vi.mock('../cloud/live.ts', () => {
  if (line.fails) throw new Error('no network');
  return line;
});

let tell = (_: AppStateStatus) => {};
beforeEach(() => {
  vi.useFakeTimers({ now: 1000 });
  line.listen.mockReset().mockReturnValue(line.stop);
  line.stop.mockReset();
  mainReducer({ type: 'SET_NET_STATE', payload: true });
  const state = vi.spyOn(AppState, 'currentState', 'get').mockReturnValue('active');
  vi.spyOn(AppState, 'addEventListener').mockImplementation((_, listener) => {
    tell = (next) => {
      state.mockReturnValue(next);
      listener(next);
    };
    return { remove: () => undefined };
  });
});
afterEach(() => vi.useRealTimers());

test('what is shown is read again every 15 seconds until news come by themselves', async () => {
  const again = vi.fn();
  const stop = followNews('journal', again, { id: 'j' });
  vi.advanceTimersByTime(15_000);
  expect(again).toHaveBeenCalledExactlyOnceWith(null);
  // Its code can't be had yet.
  await goLive();
  expect(line.listen).not.toHaveBeenCalled();
  line.fails = false;
  vi.advanceTimersByTime(15_000);
  await vi.waitFor(() => expect(line.listen).toHaveBeenCalledExactlyOnceWith('journal', 'j', 1000, again));

  again.mockReset();
  line.isLive.mockReturnValue(true);
  vi.advanceTimersByTime(60_000);
  expect(again).not.toHaveBeenCalled();
  line.isLive.mockReturnValue(false);
  mainReducer({ type: 'SET_NET_STATE', payload: false });
  vi.advanceTimersByTime(15_000);
  expect(again).not.toHaveBeenCalled();
  stop();
  expect(line.stop).toHaveBeenCalledOnce();
});

test('nobody listens while the app or the page is out of sight, and all is caught up after', () => {
  let focused = true;
  const heard: Record<string, () => void> = {};
  const page = {
    isFocused: () => focused,
    addListener: (event: string, listener: () => void) => {
      heard[event] = listener;
      return () => undefined;
    },
  };
  const stop = followNews('notifications', vi.fn(), { page: page as never });
  expect(line.listen).toHaveBeenCalledOnce();
  const away = (leave: () => void, comeBack: () => void) => {
    line.listen.mockClear();
    line.stop.mockClear();
    const left = Date.now();
    leave();
    expect(line.stop).toHaveBeenCalledOnce();
    vi.advanceTimersByTime(100_000);
    comeBack();
    expect(line.listen.mock.calls[0]![2]).toBe(left);
  };
  away(
    () => tell('background'),
    () => tell('active'),
  );
  const turn = (event: string) => () => {
    focused = event === 'focus';
    heard[event]!();
  };
  away(turn('blur'), turn('focus'));
  stop();
  expect(line.stop).toHaveBeenCalledTimes(2);
});
