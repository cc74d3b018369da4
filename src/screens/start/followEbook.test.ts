import { afterEach, expect, test, vi } from 'vitest';
import type { NarevoUserEbook } from '../../../schema/types.ts';
import { StoryContext, storyReducer } from '../../state/story.ts';
import { followEbook } from './followEbook.ts';

const answers = vi.hoisted(() => [] as (object[] | Error)[]);
vi.mock('../../cloud/records.ts', () => ({
  fromAPIProduction: () => {
    const next = answers.shift() ?? [];
    return next instanceof Error ? Promise.reject(next) : Promise.resolve({ data: next });
  },
}));

const ordered = { id: 'b', _version: 2, userId: 'me', storybookId: 'j1' } as NarevoUserEbook;
const order = () =>
  storyReducer({ type: 'SET_INITIAL_CURRENT_EBOOK', payload: { processing: true, currentEbook: ordered } });

afterEach(() => {
  vi.useRealTimers();
  StoryContext.reset();
  answers.length = 0;
});

test('waits for the book that was ordered, and for that one only', async () => {
  vi.useFakeTimers();
  const stop = followEbook();
  order();
  const other = { ...ordered, id: 'a', _version: 9, ebookPath: 'a.pdf' };
  const ready = { ...ordered, _version: 3, ebookPath: 'b.pdf' };
  answers.push([other, ordered], new Error('no network'), [other, { ...ordered, _version: 3 }], [other, ready]);

  await vi.advanceTimersByTimeAsync(3 * 2500 + 100);
  expect(StoryContext.get()).toMatchObject({ processing: true, ebookReady: false });
  await vi.advanceTimersByTimeAsync(2500);
  expect(StoryContext.get()).toMatchObject({ processing: false, currentEbook: ready, ebookReady: 'j1' });
  expect(vi.getTimerCount()).toBe(0);
  stop();
});
