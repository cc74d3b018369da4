/*
 * Runs giftsFor over a table of lists and wishes and compares the country, the prices and the ids
 * of the gifts found.
 */
import { expect, test } from 'vitest';

import { giftsFor, type Gift } from './gifts.ts';

/**
 * Fills only the fields that giftsFor reads; the cast stands in for the rest.
 */
const gift = (id: string, country: string, starsRequiredToRedeem: number) =>
  ({ id, country, starsRequiredToRedeem }) as Gift;
/**
 * Unsorted and with 50 twice on purpose: the expected prices are 20 and 50.
 */
const french = [gift('mug', 'France', 50), gift('pen', 'France', 20), gift('cup', 'France', 50)];

// Each row holds a name, the gifts, the wishes, then the three expected results.
test.each([
  ['the first country where there is nothing for "USA"', french, {}, 'France', [20, 50], ['pen']],
  ['"USA" where it has gifts', [...french, gift('cap', 'USA', 5)], {}, 'USA', [5], ['cap']],
  [
    'what was chosen',
    [...french, gift('cap', 'USA', 5)],
    { country: 'France', stars: 50 },
    'France',
    [20, 50],
    ['mug', 'cup'],
  ],
  [
    'another price where a country lacks the chosen one',
    french,
    { country: 'France', stars: 7 },
    'France',
    [20, 50],
    ['pen'],
  ],
  ['nothing where there is nothing', [], {}, undefined, [], []],
])('shows %s', (_, all, chosen, country, prices, ids) => {
  const found = giftsFor(all, chosen);
  expect([found.country, found.prices, found.gifts.map(({ id }) => id)]).toEqual([country, prices, ids]);
});
