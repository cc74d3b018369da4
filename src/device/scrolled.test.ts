import { expect, test } from 'vitest';

import * as phone from './scrolled.ts';
import * as browser from './scrolled.web.ts';

test.each([
  ['phone, from left to right', phone, false, [0, 400, 800]],
  ['phone, from right to left', phone, true, [800, 400, 0]],
  ['browser, from right to left', browser, true, [0, -400, -800]],
])('three pages of 400 on a %s stand where its system counts them', (_, { scrolled }, rightToLeft, positions) => {
  const along = (x: number) => scrolled(x, rightToLeft, 1200, 400);
  expect(positions.map(along)).toEqual([0, 400, 800]);
  expect([0, 400, 800].map(along)).toEqual(positions);
});
