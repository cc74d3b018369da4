/*
 * Renders the comments with their reads, news, list and images replaced, and checks what remains
 * visible: the field and the heading with the count. The mocked reads take their answers from
 * `found`, which a test fills before it renders. The drafts and the adding of comments are the
 * real ones.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react';
import { expect, test, vi } from 'vitest';

import { mainReducer } from '../../state/main.ts';
import { Comments } from './Comments.tsx';

/**
 * Has no `more`, so unless a test adds it, the heading counts the items exactly.
 */
const list = { items: [], loading: false, failed: false, again: () => undefined };
/**
 * Vitest lifts `vi.mock` above the imports, and `vi.hoisted` lifts this along with it. The mocks
 * read it at each render, so a new value shows after `rerender`.
 */
const found = vi.hoisted(() => ({ moment: {}, list: {} }));
vi.mock('../../api/read.ts', () => ({
  useRecord: () => ({ ...list, record: { id: 'm', title: 'Sea', may: { comment: true }, ...found.moment } }),
  useList: () => ({ ...list, page: { items: [], nextToken: null }, ...found.list }),
}));
vi.mock('../../api/live.ts', () => ({ useNews: () => undefined }));
vi.mock('../lists/PagedList.tsx', () => ({ PagedList: () => null }));
vi.mock('expo-image', () => ({ Image: () => null }));

// The field empties at once and fills again when storing fails. With room again, the same words
// can be posted without typing them anew.
test('a comment that the device has no room for stays in its field', async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  mainReducer({ type: 'SET_AWS_USER', awsUser: { id: 'ann' } });
  // Offline, so the comment has to be kept on the device, where `setItem` throws.
  mainReducer({ type: 'SET_NET_STATE', payload: false });
  render(<Comments momentId="m" onClose={() => undefined} />);
  const field = screen.getByRole<HTMLTextAreaElement>('textbox');
  const full = vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new Error('the quota has been exceeded');
  });
  fireEvent.change(field, { target: { value: 'So blue!' } });
  fireEvent.click(screen.getByRole('button', { name: 'Post' }));
  expect(field.value).toBe('');
  await waitFor(() => expect(field.value).toBe('So blue!'));
  full.mockRestore();
  fireEvent.click(screen.getByRole('button', { name: 'Post' }));
  await screen.findByRole('heading', { name: '1 comment' });
  expect(field.value).toBe('');
});

// First the page holds one comment and the moment two, with more to come: the larger number
// counts, with a plus. Then the page has all three and no `more`, and the plus goes.
test('of more comments than come with a moment, their page says so until all are there', () => {
  const [first, second] = [{ id: 'a' }, { id: 'b' }];
  found.moment = { comments: { items: [first, second], nextToken: 'further' } };
  found.list = { page: { items: [first], nextToken: 'further' }, more: () => undefined };
  const { rerender } = render(<Comments momentId="n" onClose={() => undefined} />);
  expect(screen.getByRole('heading', { name: '2+ comments' })).toBeTruthy();
  found.list = { page: { items: [first, second, { id: 'c' }], nextToken: null } };
  rerender(<Comments momentId="n" onClose={() => undefined} />);
  expect(screen.getByRole('heading', { name: '3 comments' })).toBeTruthy();
});
