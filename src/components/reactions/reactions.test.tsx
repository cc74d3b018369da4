import { fireEvent, render, screen } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';

import type { Reaction } from '../../api/reactions.ts';
import { mainReducer } from '../../state/main.ts';
import { writes } from '../../sync/writes.ts';
import { ReactionRow } from './ReactionRow.tsx';

vi.mock('expo-image', () => ({ Image: () => null }));
vi.mock('../../api/media.ts', () => ({ getMediaUrlFromStorage: () => Promise.resolve(null) }));
vi.mock('../../sync/writes.ts', () => ({ writes: { enqueueOptimisticMutation: vi.fn() } }));
vi.mock('@react-navigation/native', async (original) => ({
  ...(await original<object>()),
  useNavigation: () => ({ addListener: () => () => undefined }),
}));

const write = vi.mocked(writes.enqueueOptimisticMutation);
beforeEach(() => {
  write.mockReset();
  mainReducer({ type: 'SET_AWS_USER', awsUser: { id: 'ann' } });
});
const show = (...items: Reaction[]) => render(<ReactionRow of={{ storybookId: 'j' }} likes={{ items }} />);
const mine: Reaction = { id: 'l', userId: 'ann', reaction: 'love', _version: 3 };

test('a press gives a like or takes it back, and a chosen face changes the one that is there', () => {
  const { unmount } = show({ id: 'x', userId: 'ben' });
  fireEvent.click(screen.getByRole('button', { name: 'Like' }));
  expect(write.mock.lastCall![0]).toMatchObject({
    mutationName: 'createNarevoLike',
    variables: { storybookId: 'j', momentId: '-', userId: 'ann', reaction: 'like' },
  });
  unmount();

  show(mine, { id: 'gone', userId: 'cyd', deleteTime: 5 });
  const thumb = screen.getByRole('button', { name: 'Like', pressed: true });
  expect(screen.getByRole('button', { name: 'Reactions: 1' })).toBeTruthy();
  fireEvent.keyDown(thumb, { key: 'ArrowUp' });
  fireEvent.click(screen.getByRole('menuitem', { name: 'wow' }));
  expect(write.mock.lastCall![0]).toEqual({
    mutationName: 'updateNarevoLike',
    variables: { id: 'l', reaction: 'wow', _version: 3 },
  });
  fireEvent.click(thumb);
  expect(write.mock.lastCall![0]).toEqual({ mutationName: 'deleteNarevoLike', variables: { id: 'l' } });
});
