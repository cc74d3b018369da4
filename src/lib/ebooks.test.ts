/*
 * Runs the choice of book designs over one small catalogue with four different wishes. Only the
 * ids are compared, category by category, so a case shows what was kept and in which order,
 * whatever else a design carries.
 */
import { expect, it } from 'vitest';

import { __ebookThemes } from './ebooks.ts';

const theme = (id: string, themeIndex: number, options: object = {}, isActive = true) => ({
  id,
  themeIndex,
  isActive,
  themeOptions: JSON.stringify(options),
});
const premium = { isPremium: true };
/**
 * Categories and designs stand out of order, so a result shows both sorts. "landscape-1" drops out
 * by its id, "old" because it is switched off, and "empty" because its one design is.
 */
const categories = [
  { id: 'b', isActive: true, categoryIndex: 2, ebookThemes: { items: [theme('b2', 2), theme('b1', 1, premium)] } },
  { id: 'a', isActive: true, categoryIndex: 1, ebookThemes: { items: [theme('a1', 1), theme('landscape-1', 0)] } },
  { id: 'old', isActive: false, categoryIndex: 0, ebookThemes: { items: [theme('o', 0)] } },
  { id: 'empty', isActive: true, categoryIndex: 0, ebookThemes: { items: [theme('gone', 0, {}, false)] } },
];

// An empty list of categories allows none, while leaving the list out allows all.
it.each([
  [
    'everybody',
    {},
    [
      ['a', 'a1'],
      ['b', 'b1', 'b2'],
    ],
  ],
  ['whoever has stars to spend', { premiumOnly: true }, [['b', 'b1']]],
  ['children', { categories: ['b'] }, [['b', 'b1', 'b2']]],
  ['children without any category', { categories: [] }, []],
] as const)('the designs for %s', (_, wanted, expected) => {
  const found = __ebookThemes(categories, wanted).map(({ category, themes }) => [
    category.id,
    ...themes.map(({ id }) => id),
  ]);
  expect(found).toEqual(expected);
});
