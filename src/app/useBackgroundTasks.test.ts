import { renderHook } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';

import { useBackgroundTasks } from './useBackgroundTasks.ts';

const seen = vi.hoisted(() => ({ show: () => {}, running: new Set<string>() }));
const task = vi.hoisted(() => (name: string) => () => {
  seen.running.add(name);
  return () => void seen.running.delete(name);
});
vi.mock('../navigation/screens.tsx', () => ({ firstShown: new Promise<void>((resolve) => (seen.show = resolve)) }));
vi.mock('../api/figures.ts', () => ({ followFigures: task('figures') }));
vi.mock('../session/session.ts', () => ({ registerDevice: () => Promise.resolve() }));
vi.mock('../sync/writes.ts', () => ({ writes: { start: task('writes') } }));
vi.mock('../screens/start/followEbook.ts', () => ({ followEbook: task('books') }));
vi.mock('../session/offerDraft.ts', () => ({ offerDraft: () => Promise.resolve() }));
vi.mock('../api/categories.ts', () => ({ keepCategories: () => Promise.reject(new Error('offline')) }));
vi.mock('../api/chat.ts', () => ({ followChat: task('chat') }));

afterEach(() => void vi.useRealTimers());

test('what goes on behind the pages waits for the first one, and ends with the person, however early they leave', async () => {
  vi.useFakeTimers();
  const complaint = vi.spyOn(console, 'warn').mockReturnValue();
  const early = renderHook(() => useBackgroundTasks({ isChild: false, turn: true }));
  expect([...seen.running]).toEqual(['writes']);
  early.unmount();
  seen.show();
  await vi.advanceTimersByTimeAsync(2000);
  expect([...seen.running]).toEqual([]);

  const { rerender, unmount } = renderHook(useBackgroundTasks, { initialProps: { isChild: false, turn: true } });
  await vi.advanceTimersByTimeAsync(2000);
  await vi.waitFor(() => expect([...seen.running].sort()).toEqual(['books', 'chat', 'figures', 'writes']));
  // What can't be begun holds nothing up.
  await vi.waitFor(() => expect(complaint).toHaveBeenCalled());
  rerender({ isChild: true, turn: true });
  expect(seen.running).not.toContain('chat');
  unmount();
  expect([...seen.running]).toEqual([]);
});
