import { expect, test } from 'vitest';
import { cutText, fillText } from './fillText.ts';

test.each([
  ["Read '_name' now", { _name: 'Summer' }, "Read 'Summer' now"],
  ['The first _ only, not the second _', { _: 6 }, 'The first 6 only, not the second _'],
  ["Read '_name'", { _name: '$& and $1' }, "Read '$& and $1'"],
  ['Sent to your _ *.', { _: 'email *', '*': 'a_b@x.org' }, 'Sent to your email * a_b@x.org.'],
  ['Nothing to fill', { '{y}': 3 }, 'Nothing to fill'],
  ['{_name} liked {_title}', { '{_name}': '{_title}', '{_title}': 'Ann' }, '{_title} liked Ann'],
])('fills %j', (text, values, filled) => {
  expect(fillText(text, values)).toBe(filled);
});

test('cuts a text into words and places, so that each can be drawn in its own way', () => {
  expect(cutText('{_name} liked journal: {_title}', ['{_title}', '{_name}', '{_moment}'])).toEqual([
    { token: '{_name}' },
    ' liked journal: ',
    { token: '{_title}' },
  ]);
});
