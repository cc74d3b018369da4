/*
 * Follows a message through the chat: its mentions are written in for sending, taken apart again
 * for reading, shortened for a quote and placed among its neighbours. Files are sorted into kinds
 * by name and type as well. The pieces are compared whole, so text that is lost or doubled between
 * two of them shows.
 */
import { expect, test } from 'vitest';

import type { Message } from '../graphql/records.ts';
import { getAttachmentType, keywordAt, lineMaker, piecesOf, quoteOf, withMentions } from './messages.ts';
import { growth } from './testing/growth.ts';

test('a file is shown as what its name says, or else its type', () => {
  const kinds = ['Clip.MOV', 'note.ogv', 'a.HEIC', 'voice.m4a', 'report.pdf', 'photojpg'].map((name) =>
    getAttachmentType(name),
  );
  // Capitals in an ending don't matter, but its dot does: "photojpg" has no ending and no type was
  // given, so it is a document.
  expect(kinds).toEqual(['video', 'video', 'image', 'audio', 'doc', 'doc']);
  expect([getAttachmentType('a', 'image/webp'), getAttachmentType('a.svg', 'image/svg+xml')]).toEqual(['image', 'doc']);
});

const people = [
  { id: '1', name: 'Ann' },
  { id: '2', name: 'Ann Lee (home)' },
];

test('mentions travel with their people and are read by name', () => {
  const sent = withMentions('Hi @Ann Lee (home), @Ann and @Bo: https://example.com/a?b=1.', people);
  expect(sent).toBe('Hi @{{@||2||Ann Lee (home)}}, @{{@||1||Ann}} and @Bo: https://example.com/a?b=1.');
  expect(piecesOf(sent)).toEqual([
    { text: 'Hi ' },
    { text: '@Ann Lee (home)', kind: 'mention' },
    { text: ', ' },
    { text: '@Ann', kind: 'mention' },
    { text: ' and @Bo: ' },
    { text: 'https://example.com/a?b=1', kind: 'link' },
    { text: '.' },
  ]);
  // Without people there is no name to look for, and a pattern made of none would match
  // everywhere. The text has to come back untouched.
  expect(withMentions('mail@example.com', [])).toBe('mail@example.com');
});

test.each(['@{{', '@{{||', '@{{||||', '@{{||}||', 'https://'])(
  'a message full of "%s" takes no longer than others',
  // A pattern that looks again from each beginning takes a minute for this.
  (part) => expect(growth(piecesOf, part, 8000)).toBeLessThan(30),
);

test.each([
  ['Hi @', ''],
  ['Hi @an', 'an'],
  ['@Ann Le', 'Ann Le'],
  ['ann@example', undefined],
  ['Hi', undefined],
])('behind "%s" people are looked for by %j', (text, keyword) => {
  expect(keywordAt(text, text.length)).toBe(keyword);
});

test('an answer quotes 60 letters', () => {
  const letters = 'x'.repeat(60);
  // The length is counted in the words as read, after a mention has shrunk to its name.
  expect([letters, `${letters}x`, '@{{@||1||Ann}}: yes', null].map((content) => quoteOf({ content }))).toEqual([
    letters,
    `${letters}...`,
    '@Ann: yes',
    '',
  ]);
});

test('each day begins once, and a name stands above all that somebody writes in a row', () => {
  const message = (id: string, senderId: string, day: number) =>
    ({ id, senderId, created: new Date(2026, 4, day, 12).toISOString() }) as Message;
  const [first, second, third, fourth] = [
    message('1', 'bea', 1),
    message('2', 'bea', 1),
    message('3', 'ann', 1),
    message('4', 'bea', 2),
  ] as const;
  const lines = lineMaker();
  // The same maker is asked twice, as when older messages are loaded above. The second message no
  // longer begins the day and gets a new line, while nothing changes for the third.
  const before = lines([second, third], 'ann', false);
  const after = lines([first, second, third, fourth], 'ann', false);
  const marks = ({ begins, named, own }: (typeof after)[number]) =>
    [begins && 'day', named && 'name', own && 'own'].filter(Boolean).join(' ');
  expect(after.map(marks)).toEqual(['day name', '', 'own', 'day name']);
  // `toBe` asks for the very same object, not an equal one; an unchanged line mustn't be drawn
  // again.
  expect(after[2]).toBe(before[1]);
  expect(lineMaker()([first, second], 'ann', true).map(marks)).toEqual(['day', '']);
});
