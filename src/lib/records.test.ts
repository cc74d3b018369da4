/*
 * Checks the helpers for lists of records and for counts: how results are wrapped, sorting,
 * look-up by two fields, grouping and short badge numbers. Each test calls the real functions on
 * small literal lists, with no shared state.
 */
import { expect, test } from 'vitest';
import { _formatData, countformattor, getItemBykeysValue, groupData, sortData } from './records.ts';

test('a result holds data or an error', () => {
  expect(_formatData()).toEqual({ success: true, data: null });
  expect(_formatData(false, 'refused')).toEqual({ success: false, error: 'refused' });
});

test('records are sorted by date, those without one last, and the list itself stays', () => {
  // Frozen, so sorting the list in place would throw.
  const list = Object.freeze([
    { id: 'none', modified: null },
    { id: 'old', modified: '2023-01-01T00:00:00.000Z' },
    { id: 'new', modified: '2024-01-01T00:00:00.000Z' },
  ]);
  expect(sortData(list).map(({ id }) => id)).toEqual(['new', 'old', 'none']);
  expect(sortData(list, 'modified', 'ASC').map(({ id }) => id)).toEqual(['old', 'new', 'none']);
  expect(sortData(undefined)).toEqual([]);
});

test('a record is found by two fields', () => {
  const links = [
    { permission: 'read_storybook', linkType: 'ebook' },
    { permission: 'read_storybook', linkType: 'storybook' },
  ];
  expect(getItemBykeysValue(links, 'permission', 'read_storybook', 'linkType', 'storybook')).toBe(links[1]);
  expect(getItemBykeysValue(undefined, 'a' as never, 1, 'b' as never, 2)).toBeUndefined();
});

test('groups take any value as their name', () => {
  const list = [{ kind: 'constructor' }, { kind: 2 }, { kind: 'b' }, { kind: 'constructor' }, { kind: 1 }];
  // Objects list integer-like keys first, in rising order, and the rest as they were added, so `1`
  // precedes `2`. The name `constructor` must not meet the property that plain objects inherit.
  expect(Object.entries(groupData(list, 'kind'))).toEqual([
    ['1', [list[4]]],
    ['2', [list[1]]],
    ['constructor', [list[0], list[3]]],
    ['b', [list[2]]],
  ]);
});

// The unit is chosen before rounding: 999,999 is below a million, so 999.999 rounds to `1000K`.
test.each([
  [999, 999],
  [1499, '1K'],
  [1500, '2K'],
  [999_999, '1000K'],
  [1_000_000, '1M'],
  [2_500_000, '3M'],
  [undefined, undefined],
])('%d is shown as %s', (count, expected) => expect(countformattor(count)).toBe(expected));
