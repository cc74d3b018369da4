/*
 * Checks how shared journals are filtered, sorted and grouped by owner, and which label a
 * journal's badge gets among own and shared ones. The functions are called directly with records
 * built by hand, so no hook, cache or network takes part.
 */
import { expect, test } from 'vitest';

import { badgeOf } from '../components/journals/badge.ts';
import { sharedOf, type BookRecord } from './journalLists.ts';

/**
 * The defaults describe a journal that may be seen. `more` is spread last, so a test can override
 * one of them and know what made the journal disappear.
 */
const book = (id: string, userId: string, modified: string, more: object = {}) =>
  ({
    id,
    userId,
    modified: `2026-05-01T${modified}`,
    astate: 'public',
    may: { role: 'reader', read: true, like: true },
    narevoUser: { id: userId, fullName: userId, profilePic: null },
    ...more,
  }) as BookRecord;

const ids = (list: readonly { id: string }[]) => list.map(({ id }) => id).join(' ');

test('shared journals stand once, newest change first, and each owner where the last of theirs does', () => {
  const journals = [
    book('a1', 'ann', '08:00'),
    book('b1', 'ben', '09:00'),
    book('a2', 'ann', '10:00'),
    book('b1', 'ben', '09:00'),
  ];
  const shown = sharedOf(journals, () => false);
  expect(ids(shown.journals)).toBe('a2 b1 a1');
  // Ann is entered first for a2 at 10:00, then Ben for b1 at 09:00; a1 at 08:00 moves Ann behind
  // him.
  expect(ids(shown.owners)).toBe('ben ann');
  expect(ids(sharedOf(journals, (person) => person === 'ann').journals)).toBe('b1');
});

// A `null` goes along in each case, since a share can come without its journal.
test.each<[string, object]>([
  ['blocked', { astate: 'blocked' }],
  ['in the bin', { deleteFlag: true }],
  ['private by now', { may: { role: null, read: false, like: false } }],
  ['without an owner', { narevoUser: null }],
])('a shared journal that is %s does not show', (_, more) =>
  expect(sharedOf([book('a', 'ann', '08:00', more), null], () => false)).toEqual({ journals: [], owners: [] }),
);

const friends = { astate: 'private', privateStateType: 'private_friends' };
// The role decides the label only for shared journals among friends; without `may` the last row
// falls back to 'friends'.
test.each([
  ['own', { astate: 'team' }, 'team'],
  ['own', { astate: 'private' }, 'onlyMe'],
  ['own', { astate: 'public-template' }, 'onlyMe'],
  ['own', friends, 'friends'],
  ['own', { astate: 'public' }, 'public'],
  ['shared', { astate: 'team', may: { role: 'editor' } }, 'team'],
  ['shared', { astate: 'public', may: { role: 'reader' } }, 'public'],
  ['shared', { ...friends, may: { role: 'editor' } }, 'edit_capsule'],
  ['shared', { ...friends, may: { role: 'contributor' } }, 'contribute_capsule'],
  ['shared', { ...friends, may: { role: 'reader' } }, 'readOnly'],
  ['shared', friends, 'friends'],
] as const)('among %s journals the badge of %o says %s', (shelf, journal, label) =>
  expect(badgeOf(journal, shelf).label).toBe(label),
);
