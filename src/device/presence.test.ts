import { afterEach, beforeEach, expect, it, vi } from 'vitest';

import { followPresence } from './presence.web.ts';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

it('somebody is there while they look at the page, and for two minutes after they last touched it', () => {
  const statuses: string[] = [];
  const stop = followPresence((status) => statuses.push(status));
  const now = () => statuses.at(-1);
  vi.advanceTimersByTime(110_000);
  document.dispatchEvent(new Event('keydown'));
  vi.advanceTimersByTime(110_000);
  expect(now()).toBe('Online');
  vi.advanceTimersByTime(20_000);
  expect(now()).toBe('Idle');
  document.dispatchEvent(new Event('pointermove'));
  expect(now()).toBe('Online');
  vi.spyOn(document, 'hidden', 'get').mockReturnValue(true);
  document.dispatchEvent(new Event('visibilitychange'));
  expect(now()).toBe('Idle');
  stop();
  expect(vi.getTimerCount()).toBe(0);
});
