import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { noteTouch } from './oneAtATime.ts';
import * as ios from './presenting.ios.ts';
import * as others from './presenting.ts';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const systems = [
  ['an iPhone', ios],
  ['another system', others],
] as const;

const page = () => {
  const { promise, resolve } = Promise.withResolvers<string>();
  return { open: vi.fn(() => promise), answer: resolve };
};

test.each(systems)('on %s, two quick presses open one page, which gives what was picked', async (_, { systemPage }) => {
  const [first, second] = [page(), page()];
  const picked = systemPage(first.open, 'closed');
  noteTouch();
  await expect(systemPage(second.open, 'closed')).resolves.toBe('closed');
  expect(second.open).not.toHaveBeenCalled();
  first.answer('photo');
  await vi.runAllTimersAsync();
  await expect(picked).resolves.toBe('photo');

  const next = systemPage(second.open, 'closed');
  second.answer('another');
  await vi.runAllTimersAsync();
  await expect(next).resolves.toBe('another');
});

test.each(systems)(
  'on %s, a page that goes without a word blocks nothing',
  async (_, { systemPage, afterSystemPages }) => {
    const lost = systemPage(page().open, 'closed');
    await vi.advanceTimersByTimeAsync(5000);
    const link = vi.fn();
    noteTouch();
    await vi.runAllTimersAsync();
    await expect(lost).resolves.toBe('closed');
    afterSystemPages(link);
    const next = page();
    next.answer('photo');
    const picked = systemPage(next.open, 'closed');
    await vi.runAllTimersAsync();
    await expect(picked).resolves.toBe('photo');
    expect(link).toHaveBeenCalled();
  },
);

test.each(systems)('on %s, what a page fails with comes through, and the next one opens', async (_, { systemPage }) => {
  const failing = systemPage<unknown>(() => Promise.reject(new Error('no camera')), undefined);
  const told = expect(failing).rejects.toThrow('no camera');
  await vi.runAllTimersAsync();
  await told;
  const open = vi.fn(() => Promise.resolve());
  void systemPage(open, undefined);
  await vi.runAllTimersAsync();
  expect(open).toHaveBeenCalled();
});
