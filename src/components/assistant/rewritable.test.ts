/*
 * Feeds `isRewritable` plain, empty, formatted and overlong rich text.
 */
import { expect, test } from 'vitest';

import { isRewritable } from './rewritable.ts';

// The last row comes to 20,004 letters once trimmed, past `mostLetters`, though its markup is
// plain.
test.each([
  ['<div>We sowed peas.</div><div><br></div><div>Then it rained.</div>', true],
  ['', true],
  ['<div>We sowed <b>peas</b>.</div>', false],
  ['<ul><li>peas</li></ul>', false],
  ['<div><a href="https://hut.example">The hut</a></div>', false],
  [`<div>${'peas '.repeat(4001)}</div>`, false],
])('the assistant writes anew what it can give back whole: %.40s', (html, rewritable) =>
  expect(isRewritable(html)).toBe(rewritable),
);
