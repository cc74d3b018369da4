import { expect, test } from 'vitest';

import { picturesFor } from './painter.ts';

test.each([
  ['Puutarha', 'Garden'],
  ['Matka Lappiin', 'Travel'],
  // A mother, where the word is read in its own language.
  ['To jest dziennik, który pisze moja matka', ''],
])('"%s" gets the pictures of "%s"', async (title, same) =>
  expect(await picturesFor(title)).toEqual(await picturesFor(same)),
);
