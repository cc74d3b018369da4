/*
 * Checks the Timer's countdown with fake timers, which move its interval and the clock it reads
 * together. One test follows it second by second to its single call, the other lets the clock
 * jump.
 */
import { act, cleanup, render } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { Timer } from './Timer.tsx';

beforeEach(() => vi.useFakeTimers());
// Unmounting comes first, so that the Timer clears its interval on the fake clock that made it.
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

const after = (seconds: number) =>
  act(() => {
    vi.advanceTimersByTime(seconds * 1000);
  });

test.each([
  [0, '01:00', '00:59'],
  [30, '01:30', '01:29'],
])(
  'with %i seconds more it begins at %s, then %s, and ends a second after its last word',
  (initialSeconds, first, second) => {
    const setVisible = vi.fn();
    const { container, rerender } = render(<Timer setVisible={setVisible} initialSeconds={initialSeconds} />);
    expect(container.textContent).toBe(` ${first}`);
    after(1);
    expect(container.textContent).toBe(` ${second}`);
    // A new render with the same length must not start the countdown again.
    rerender(<Timer setVisible={setVisible} initialSeconds={initialSeconds} />);
    // With 30 seconds more, 1 + 88 = 89 of 90 have gone, which leaves 00:01.
    after(58 + initialSeconds);
    expect(container.textContent).toBe(' 00:01');
    after(1);
    expect(container.textContent).toBe('');
    expect(setVisible).not.toHaveBeenCalled();
    after(1);
    expect(setVisible.mock.calls).toEqual([[false]]);
    after(5);
    expect(setVisible).toHaveBeenCalledOnce();
  },
);

test('it has run on while the app was away', () => {
  const setVisible = vi.fn();
  render(<Timer setVisible={setVisible} />);
  // Moves the clock without running the interval. The next tick finds 121 seconds gone, 60 - 121 =
  // -61, and ends at once.
  vi.setSystemTime(Date.now() + 120_000);
  after(1);
  expect(setVisible).toHaveBeenCalledWith(false);
});
