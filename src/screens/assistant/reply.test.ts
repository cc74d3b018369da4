import { expect, test } from 'vitest';

import { linesOf, replyOf, withOwnWords } from './reply.ts';

test.each([
  ['a text', 'What is it about?', 'What is it about?', []],
  ['a text that looks like JSON', '{"garden": 1}', '{"garden": 1}', []],
  ['a number', '42', '42', []],
  [
    'titles to choose from',
    'Here: options:[{"title":"Peas"},{"title":" "},{"colour":"red"},null]',
    'Here:',
    [{ key: 'title', value: 'Peas' }],
  ],
  ['options that broke off', 'Here: options:[{"title":"Pe', 'Here:', []],
])('%s', (_, content, text, options) => {
  expect(replyOf(content)).toEqual({ text, options });
});

test('own words can be chosen too, once', () => {
  const reply = replyOf('Here: options:[{"title":"Peas"}]');
  const both = withOwnWords(reply, 'Our garden');
  expect(both.options.map(({ value }) => value)).toEqual(['Peas', 'Our garden']);
  expect(withOwnWords(both, 'Our garden')).toEqual(both);
  expect(withOwnWords({ text: 'Hm.', options: [] }, 'Our garden').options).toEqual([]);
});

test('a message has lines, and the name of whoever reads it', () => {
  expect(linesOf('Hello _.# How are you?#', '$& Ann')).toEqual(['Hello $& Ann.', 'How are you?']);
});
