import { expect, test } from 'vitest';

import { EMAIL_PATTERN, loginOf } from '../src/lib/login.ts';
import { _stripHtml, convertHtmlToText, PHONE_REGEX } from '../src/lib/text.ts';
import { toLines } from '../src/richtext/lines.ts';
import { sanitizeRichText } from '../src/richtext/parse.ts';
import { toBook } from './books/contents.ts';
import { mailbox, plainAddress } from './messages/contact.ts';
import { brief } from './messages/sentence.ts';
import { describe } from './rest/preview.ts';
import { jsonIn } from './writer/index.ts';
import { writeLocally } from './writer/local.ts';
import type { Wish } from './writer/wish.ts';

const journal = { title: 'Garden', description: '' };
const own = { text: '', tone: '', length: 'Simpler', before: [], journal } as const;
/** What becomes of the words doesn't matter here. */
const written = (wish: Wish) =>
  writeLocally(wish, AbortSignal.timeout(60_000))
    [Symbol.asyncIterator]()
    .next()
    .catch(() => 0);
const book = (text: string) =>
  toBook(
    {
      title: text,
      about: text,
      author: '',
      cover: '',
      moments: [{ title: text, text, date: undefined, place: '', author: '', pictures: [] }],
    },
    { language: 'en', timeZone: 'UTC' },
  );

/** Whatever reads people's words, with what it would look at again and again if it looked on from each place. */
test.each<[string, (text: string) => unknown, string[]]>([
  ['rich text', sanitizeRichText, ['<', '<a ', '<b>', '<style>', '<!--', '&#1', '</a>']],
  ['lines', toLines, ['<ul><li>', '<p>', '<br>']],
  ['plain text', convertHtmlToText, ['<', '<a']],
  ['a scene', _stripHtml, ['<', '<style', '<script></style>']],
  ['a phone number', (text) => PHONE_REGEX.test(`${text}x`), [' ', '-', '1 ']],
  ['the address of a gift', (text) => EMAIL_PATTERN.test(`a@${text}!`), ['a.', 'a']],
  ['a login', loginOf, ['a.', 'a@', '"']],
  ['an address', plainAddress, ['a.', 'a@', '+']],
  ['a mailbox', mailbox, ['+', 'a+']],
  ['a name', brief, ['1 ', '. ', ':']],
  ['a web page', describe, ['<meta ', '<title>', '<meta a="']],
  ['the answer of a writer', jsonIn, ['[', '{', ']']],
  ['a text to write anew', (text) => written({ ...own, kind: 'description', language: 'en', text }), ['"', '! ', ' ;']],
  [
    'an answer to the assistant',
    (content) =>
      written({ kind: 'answer', choice: 'title', title: '', language: 'en', said: [{ role: 'user', content }] }),
    ['!\n', '. a'],
  ],
  ['a book', book, ['a', ' ', '<b>']],
])('%s takes no longer for one text than for another', async (_, read, parts) => {
  const began = process.cpuUsage();
  for (const part of parts) await read(`x${part.repeat(200_000 / part.length)}x`);
  // Some milliseconds for each, whatever else the machine does; with one that looks on from each place, minutes.
  expect(process.cpuUsage(began).user / 1000).toBeLessThan(10_000);
});
