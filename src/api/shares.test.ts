/*
 * Checks how `holdersOf` reduces a journal's shares to one holder per person: which share decides
 * the permission, which are ignored, and in what order people come.
 */
import { describe, expect, it } from 'vitest';

import type { Share } from '../graphql/records.ts';
import { holdersOf } from './shares.ts';

/**
 * The id doubles as creation and change time, so '1' is older than '2' unless `more` overrides it.
 */
const share = (id: string, person: string | null, permission: string, more: Partial<Share> = {}) =>
  ({ id, shareToUserID: person, permission, createdAt: id, modified: id, ...more }) as Share;

describe('who may do what in a journal', () => {
  it.each([
    ['the newest share counts', [share('1', 'otto', 'edit_storybook'), share('2', 'otto', 'read_storybook')], 'read'],
    [
      'an older share counts if it was changed last',
      [share('1', 'otto', 'write_book', { modified: '3' }), share('2', 'otto', 'read_storybook')],
      'write',
    ],
    [
      'what has ended counts for nothing, however new',
      [
        share('1', 'otto', 'edit_storybook'),
        share('2', 'otto', 'read_storybook', { _deleted: true }),
        share('3', 'otto', 'write_book', { deleteTime: 5 }),
      ],
      'edit',
    ],
    ['a share for passing on lets people read', [share('1', 'otto', 'share_story')], 'read'],
  ])('%s', (_, shares, permission) => {
    // The result must not depend on the order in which shares arrive, so each case also runs
    // reversed.
    for (const order of [shares, [...shares].reverse()])
      expect(holdersOf(order).map((holder) => holder.permission.split('_')[0])).toEqual([permission]);
  });

  it('names people in the order in which they came, and the last share made to each', () => {
    const shares = [
      share('3', 'otto', 'read_storybook'),
      share('2', 'mila', 'read_storybook'),
      share('1', 'otto', 'edit_storybook', { modified: '4' }),
      share('4', null, 'edit_storybook'),
    ];
    // Otto's share '1' was made first, which puts him ahead of Mila, and its change at '4'
    // outranks share '3'. Share '3' is still the last one made. The share without a person is
    // skipped.
    expect(holdersOf(shares).map(({ person, share: { id }, last }) => [person, id, last.id])).toEqual([
      ['otto', '1', '3'],
      ['mila', '2', '2'],
    ]);
  });
});
