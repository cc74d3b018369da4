/*
 * Checks that lists show what the server has accepted but a list read earlier cannot contain, and
 * that blocks still waiting to be sent count too. Writes are put straight into PendingContext and
 * the hooks are rendered on top of it, so nothing is sent.
 */
import { renderHook } from '@testing-library/react';
import { beforeEach, expect, test } from 'vitest';

import { mainReducer } from '../state/main.ts';
import { userReducer, type UserFigures } from '../state/user.ts';
import type { AcceptedMutation } from '../sync/offline.ts';
import { PendingContext } from '../sync/pending.ts';
import { useHidden } from './blocks.ts';
import { useComments } from './comments.ts';
import { useFollows } from './follows.ts';

/**
 * The time of acceptance, 100, lies between the two reading times below, 99 and 101.
 */
const ann = { userId: 'ann', version: 1, at: 100 };
const accepted: AcceptedMutation[] = [
  { ...ann, mutationName: 'createNarevoComment', variables: { id: 'c', momentId: 'm', userId: 'ann', acomment: 'Hi' } },
  { ...ann, mutationName: 'createNarevoUserfollower', variables: { id: 'f', followerId: 'ann', userId: 'ben' } },
  {
    ...ann,
    mutationName: 'createNarevoBlockedUser',
    variables: { id: 'b', blockedByUserId: 'ann', blockedUserId: 'cy' },
  },
];

beforeEach(() => {
  mainReducer({ type: 'SET_AWS_USER', awsUser: { id: 'ann', fullName: 'Ann Fern' } });
  PendingContext.dispatch({ accepted });
});

// A list asked for at 99 may lack a write accepted at 100, so the write is added to it. One asked
// for at 101 would contain it, so its absence means that it has been removed since.
test.each([
  ['still shows, where a list was asked for before', 99, true],
  ['is gone, where it is missing from a newer list', 101, false],
])('what the server has taken %s', (_, readAt, there) => {
  // The comments are handed the time of their list; follows and blocks take no argument, so theirs
  // is set in the user state.
  userReducer({ type: 'DASHBOARD_UPDATES', payload: { readAt } as UserFigures });
  const { result } = renderHook(() => ({
    comments: useComments('m', { items: [], startedAt: readAt }).length > 0,
    follows: useFollows().has('ben'),
    hidden: useHidden()('cy'),
  }));
  expect(result.current).toEqual({ comments: there, follows: there, hidden: there });
});

test('whom somebody blocks without a network is hidden at once, and seen again once the block is lifted', () => {
  const waiting = { userId: 'ann', key: '', ids: ['b'] as [string], tried: false };
  // The block is the third entry of the list above, so this depends on the order there.
  const { mutationName, variables } = accepted[2]!;
  const block = { ...waiting, mutationName, variables };
  const lift = { id: 'b', unblockedDate: '2026-05-01' };
  const hidden = () => renderHook(() => useHidden()('cy')).result.current;
  // With nothing accepted, only the waiting write can hide cy.
  PendingContext.dispatch({ accepted: [], writes: [block] });
  expect(hidden()).toBe(true);
  // Both writes wait together and name the same record, b; the later one lifts what the earlier
  // one set.
  PendingContext.dispatch({
    writes: [block, { ...waiting, mutationName: 'updateNarevoBlockedUser', variables: lift }],
  });
  expect(hidden()).toBe(false);
});
