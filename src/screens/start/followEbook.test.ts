import { afterEach, expect, test, vi } from 'vitest';

import type { NarevoUserEbook } from '../../../schema/types.ts';
import { toasts } from '../../messages/toast.ts';
import { StoryContext, storyReducer } from '../../state/story.ts';
import { followEbook } from './followEbook.ts';

const answers = vi.hoisted(() => [] as (object | Error | undefined)[]);
vi.mock('../../api/ebooks.ts', () => ({
  ebookByStoryUser: () => {
    const next = answers.shift();
    return next instanceof Error ? Promise.reject(next) : Promise.resolve(next);
  },
}));

const ordered = { id: 'b', userId: 'me', storybookId: 'j1', making: 'making', ebookPath: 'old.pdf' } as NarevoUserEbook;
const ready = { ...ordered, making: null, ebookPath: 'b.pdf' };
const order = () => storyReducer({ type: 'UPDATE', payload: { processing: true, currentEbook: ordered } });

afterEach(() => {
  vi.useRealTimers();
  StoryContext.reset();
  answers.length = 0;
  localStorage.clear();
});

test('waits for the book that was ordered, also over a reload and without a network', async () => {
  vi.useFakeTimers();
  const leave = followEbook();
  await vi.advanceTimersByTimeAsync(0);
  order();
  answers.push(ordered, new Error('no network'));
  await vi.advanceTimersByTimeAsync(2 * 2500 + 100);
  expect(StoryContext.get()).toMatchObject({ processing: true, ebookReady: false });

  leave();
  StoryContext.reset();
  const stop = followEbook();
  answers.push(ordered, ready);
  await vi.advanceTimersByTimeAsync(2500 + 100);
  expect(StoryContext.get()).toMatchObject({ processing: true });
  await vi.advanceTimersByTimeAsync(2500);
  expect(StoryContext.get()).toMatchObject({ processing: false, currentEbook: ready, ebookReady: 'j1' });
  expect(vi.getTimerCount()).toBe(0);
  stop();
});

test('whoever leaves while an answer is on its way asks no more', async () => {
  vi.useFakeTimers();
  const leave = followEbook();
  await vi.advanceTimersByTimeAsync(0);
  order();
  answers.push(ordered);
  vi.advanceTimersByTime(2500);
  leave();
  await vi.advanceTimersByTimeAsync(0);
  expect(vi.getTimerCount()).toBe(0);
});

test.each([
  ['failed', { ...ordered, making: 'failed' }],
  ['is gone', undefined],
])('a book that %s ends the waiting, and says so', async (_, answer) => {
  vi.useFakeTimers();
  const stop = followEbook();
  await vi.advanceTimersByTimeAsync(0);
  order();
  answers.push(answer);
  await vi.advanceTimersByTimeAsync(2500 + 100);
  expect(StoryContext.get()).toMatchObject({ processing: false, ebookReady: false });
  expect(toasts.get()).toMatchObject({ type: 'error' });
  expect(localStorage.getItem('awaitedEbook')).toBeNull();
  stop();
});
