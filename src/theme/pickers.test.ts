/*
 * Checks how stored codes become what is shown: colour slots, team backgrounds, flags, reactions
 * and the order of e-book themes. Most cases pair a known value with odd ones, because the lookups
 * answer these with a default instead of failing.
 */
import { expect, test } from 'vitest';

import { IMAGES } from './images.ts';
import {
  getBackgroundsFromCodes,
  getColorEnumfromIndex,
  getEbookThemesSorted,
  getFlagfromLangCode,
  getIndexFromColorEnum,
  TEAM_BACKGROUNDS,
} from './pickers.ts';
import { getEmojiById } from './reactions.ts';

test('a moment keeps its colour from the editor to the record and back', () => {
  const slots = Array.from({ length: 13 }, (_, index) => getColorEnumfromIndex(index));
  expect(new Set(slots).size).toBe(13);
  expect(slots.map(getIndexFromColorEnum)).toEqual(slots.map((_, index) => index));
  expect([slots[0], slots[12]]).toEqual(['colorOne', 'colorThirteen']);
});

// None of these is an index of the array, so the lookup gives undefined and `??` supplies the
// twelfth slot.
test.each([-1, 13, 1.5, NaN])('position %s outside the lists stands for the twelfth colour', (index) => {
  expect(getColorEnumfromIndex(index)).toBe('colorTwelve');
});

test.each([undefined, null, '', 'colorFourteen'])('a moment that holds %j is shown in the twelfth colour', (color) => {
  expect(getIndexFromColorEnum(color)).toBe(11);
});

// Codes 19 to 24 fill places 0 to 5 and codes 1 to 18 follow, so `bg18.png` is at 17 + 6 = 23. The
// colour belongs to entry 3, but this lookup compares codes only and falls back to entry 0.
test.each([
  ['bg1.png', 6],
  ['bg18.png', 23],
  ['bg19.png', 0],
  ['bg24.png', 5],
  ['bg25.png', 0],
  ['#C4E2FF', 0],
  [undefined, 0],
])('a team that holds %j has background %i', (code, entry) => {
  expect(getBackgroundsFromCodes(code)).toBe(TEAM_BACKGROUNDS[entry]);
});

test.each([
  ['fr', IMAGES.fr_flag],
  ['en-uk', IMAGES.enUk_flag],
  ['enUk', IMAGES.enUk_flag],
  ['en-us', IMAGES.en_flag],
  ['tl', IMAGES.tl_flag],
  ['', IMAGES.en_flag],
  ['constructor', IMAGES.en_flag],
])('language %j has its flag', (code, flag) => {
  expect(getFlagfromLangCode(code)).toBe(flag);
});

test('Filipino and Greek fly different flags', () => {
  expect(IMAGES.tl_flag).not.toEqual(IMAGES.el_flag);
});

test('reactions without a picture of their own look like a like', () => {
  expect(getEmojiById('love')).toBe(IMAGES.emoji_heart);
  expect(['like', 'yay', undefined].map(getEmojiById)).toEqual(Array(3).fill(IMAGES.filled_like_new));
});

test('e-book themes: active ones in their order, without touching the answer they came in', () => {
  const theme = (id: string, themeIndex: number, isActive = true) => ({ id, themeIndex, isActive });
  const category = (id: string, categoryIndex: number, items: ReturnType<typeof theme>[], isActive = true) => ({
    id,
    categoryIndex,
    isActive,
    ebookThemes: { items },
  });
  // Both levels are out of order, and the inactive entries have the lowest indexes, so they would
  // come first if they were not filtered out.
  const answer = [
    category('late', 2, [theme('b', 2), theme('a', 1), theme('x', 0, false)]),
    category('off', 0, [theme('c', 1)], false),
    category('early', 1, []),
  ];
  // Copied before the call, since `sort` works in place and a later copy would hide a changed
  // answer.
  const before = structuredClone(answer);
  const sorted = getEbookThemesSorted(answer);
  // A category without themes stays, as its id alone.
  expect(sorted.map(({ id, ebookThemes }) => [id, ...ebookThemes.items.map((item) => item.id)])).toEqual([
    ['early'],
    ['late', 'a', 'b'],
  ]);
  expect(answer).toEqual(before);
});
