import { expect, test } from 'vitest';

import { toLines } from '../../richtext/lines.ts';
import { fromHtml, toHtml } from './plainText.ts';

test.each(['', 'One line', 'a & b < c &lt;', 'First\n\n\nafter two empty lines', 'f(&constructor)'])(
  'typed text comes back as it was: %j',
  (text) => {
    expect(fromHtml(toHtml(text))).toBe(text);
  },
);

test('an empty line is one when it is read, too', () => {
  expect(toLines(toHtml('a\n\nb'))).toHaveLength(3);
});
