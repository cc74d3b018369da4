/*
 * Checks the text helpers: HTML to plain text, masking of logins, versions, JSON, cutting, and
 * keys for records and rows. Most one-argument functions share a single table of function, input
 * and expected result.
 */
import { expect, test } from 'vitest';
import {
  _createSlug,
  _stripHtml,
  commonKeyExtractor,
  compareVersions,
  convertHtmlToText,
  getFirstName,
  getMaskedEmail,
  hideUsername,
  isJSON,
  parseJson,
  truncateString,
  uniqueData,
} from './text.ts';

// The phone number has 12 characters: `hideUsername` keeps 2 in front and 3 behind, leaving 7
// asterisks. Entities are read in one pass, so `&amp;lt;` becomes `&lt;` and not `<`.
test.each([
  [_stripHtml, '<style>p { color: red }</style><p>One</p><ul><li>Two</li></ul>', 'One\n  *  Two\n\n'],
  [_stripHtml, 'Three<BR />&amp; <b class="x">four</b>', 'Three\n&amp; four'],
  [_stripHtml, undefined, ''],
  [convertHtmlToText, '<p>Salt&nbsp;&amp; <b>pepper</b> &#039;n&#039; more</p>', "Salt & pepper 'n' more"],
  [convertHtmlToText, 'the tag &amp;lt;b&amp;gt;', 'the tag &lt;b&gt;'],
  [_createSlug, 'My Trip!', 'my-trip-'],
  [_createSlug, 'Café', 'caf-'],
  [hideUsername, '+15551234567', '+1*******567'],
  [hideUsername, 'anna@example.org', 'an**@example.org'],
  [hideUsername, 'al@example.org', 'al@example.org'],
  [hideUsername, 'a@example.org', 'a@example.org'],
  [hideUsername, 'somebody', 'somebody'],
  [hideUsername, undefined, ''],
  [getMaskedEmail, '+15551234567', '+1********67'],
  [getMaskedEmail, '+1', '+1'],
  [getMaskedEmail, 'clara@example.org', 'c***a@*.*'],
  [getMaskedEmail, 'a@example.org', 'a@*.*'],
  [getMaskedEmail, 'nobody', '@*.*'],
  [getFirstName, 'Ada Lovelace', 'Ada'],
] as [(text?: string) => unknown, string | undefined, unknown][])('%o of "%s" is "%s"', (read, text, expected) =>
  expect(read(text)).toBe(expected),
);

// Parts are compared as numbers, so 10 beats 9. Version `1.2` runs out of parts before `1.2.1`
// differs, and a tie is not newer.
test.each([
  ['1.10.0', '1.9.9', true],
  ['1.9.9', '1.10.0', false],
  ['1.2', '1.2.1', false],
  ['2.0.0', '2.0.0', false],
])('%s is newer than %s: %s', (a, b, expected) => expect(compareVersions(a, b)).toBe(expected));

test.each([
  ['[]', [], true],
  ['0', 0, false],
  ['null', null, false],
  ['{broken', null, false],
  [undefined, null, false],
])('the JSON text %s holds %o', (text, value, something) => {
  // A null result stands both for the text `null` and for text that can't be parsed.
  expect(parseJson(text)).toEqual(value);
  expect(isJSON(text)).toBe(something);
});

test('a text is cut after whole characters, and only when it is longer', () => {
  expect(truncateString('abc', 3)).toBe('abc');
  // The emoji takes two UTF-16 units but counts as one character.
  expect(truncateString('a👍bc', 2)).toBe('a👍...');
});

test('the last record of a combination takes the place of the first', () => {
  const [first, second, third] = [
    { id: 'a', n: 1 },
    { id: 'b', n: 2 },
    { id: 'a', n: 3 },
  ];
  // A `Map` keeps a key's first position when its value is replaced, so `third` comes before
  // `second`.
  expect(uniqueData([first, second, third], ['id'])).toEqual([third, second]);
});

test('rows without an id are told apart by their place', () => {
  expect([commonKeyExtractor({ id: 'abc' }, 2), commonKeyExtractor({}, 2), commonKeyExtractor(null, 3)]).toEqual([
    'abc2',
    '2',
    '3',
  ]);
});
