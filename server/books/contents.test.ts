/*
 * Checks how moments written as markup become the chapters, names, notes and lines of a book,
 * without a server or a printed file. Two helpers fill in whatever a test leaves out, so each case
 * shows only what matters to it. Books are laid out for an English reader in New York unless only
 * their direction or text is looked at.
 */
import { expect, it } from 'vitest';

import { toBook, type Moment } from './contents.ts';

/**
 * The usual date, 23:30 UTC on July 14, is 19:30 in New York and so the same day there. Given
 * fields come last and replace the usual ones.
 */
const moment = (given: Partial<Moment>): Moment => ({
  title: '',
  text: '',
  date: new Date('2026-07-14T23:30:00Z'),
  place: '',
  author: '',
  pictures: [],
  ...given,
});
const reader = { language: 'en', timeZone: 'America/New_York' };
const book = (title: string, ...moments: Partial<Moment>[]) =>
  toBook({ title, about: '', author: 'Ann', cover: '', moments: moments.map(moment) }, reader);

it('tells the day where somebody was, the place and who wrote', () => {
  const [shown] = book('Summer', { place: 'Lake Merle', author: 'Bo' }).moments;
  expect(shown).toMatchObject({ note: 'July 14, 2026 · Lake Merle · Bo', chapter: 'July 2026', name: 'July 14, 2026' });
});

it('leaves out what can’t be printed, unless there is nothing else', () => {
  const recording = { text: '<p> </p>' };
  const names = (...moments: Partial<Moment>[]) => book('Summer', ...moments).moments.map(({ name }) => name);
  const film = { pictures: [{ name: 'still', film: true }] };
  // The recording has nothing but a blank and is dropped. The film has no words either, but its
  // still can be printed, so it stays and is called by its date.
  expect(names({ title: 'Waves' }, recording, film, { text: 'Rain' })).toEqual(['Waves', 'July 14, 2026', 'Rain']);
  // With nothing but recordings, both stay: otherwise the book would be empty.
  expect(names(recording, recording)).toEqual(['July 14, 2026', 'July 14, 2026']);
});

it('calls a moment without a title by its first words, with a blank after each line', () => {
  const text = '<div>Dear diary,</div><ul><li>We <b>did</b></li><li>nothing.</li></ul>';
  // The end of a block counts as a blank, but the end of bold text inside a line does not.
  expect(book('Summer', { text }).moments[0]!.name).toBe('Dear diary, We did nothing.');
});

// In the first case two of three texts are Hebrew, in the second two of three are English. The
// digits before the Arabic word don't decide its side.
it.each([
  ['שלום', [{ title: 'בוקר טוב' }, { title: 'Hello' }], true],
  ['Summer', [{ title: 'בוקר טוב' }, { title: 'Hello' }], false],
  ['صيف', [{ text: '<p>123 صباح</p>' }], true],
])('%s turns its pages to the side of most of its texts', (title, moments, rtl) => {
  expect(book(title, ...moments).rtl).toBe(rtl);
});

it('every moment and line begins on the side of its own script, and without letters on that of what is around it', () => {
  const { moments } = book('Summer', { title: 'שבת', text: '<p>💛</p><p>At the lake</p>' }, { text: '<p>12:30</p>' });
  // The heart has no letters and follows its moment, which is Hebrew by its title. The time in the
  // second moment has only the book's English title to follow.
  expect(moments.map(({ rtl, lines }) => [rtl, ...lines.map((line) => line.rtl)])).toEqual([
    [true, true, false],
    [false, false],
  ]);
});

it('lets no heap of marks stand on a letter', () => {
  const [shown] = book('Summer', { text: `e\u0301a${'\u0301'.repeat(100_000)}b` }).moments;
  // A single accent stays as it is; of the 100,000 on the next letter, 12 are left.
  expect(shown!.lines[0]!.runs[0]!.text).toBe(`e\u0301a${'\u0301'.repeat(12)}b`);
});

it('keeps the look of a text, and lets nothing in it break the book', () => {
  // Twenty nested lists, of which the indent below shows only five steps.
  const deep = '<ul><li>'.repeat(20);
  const address = `https://example.com/${'a'.repeat(3000)}`;
  const text = `<h2>Day <i>one</i></h2><ul class="checklist"><li class="checked">Tent</li></ul>${deep}in${deep.replaceAll('<', '</')}<p><a href="${address}">there</a> ${'x'.repeat(60)}</p>`;
  const [shown] = book('Summer', { text }).moments;
  expect(shown!.lines.map(({ kind, indent, mark }) => [kind, indent, mark])).toEqual([
    ['heading', 0, undefined],
    ['text', 1, 'done'],
    ['text', 5, expect.any(String)],
    ['text', expect.any(Number), undefined],
  ]);
  expect(shown!.lines[0]!.runs).toEqual([
    { text: 'Day ', marks: [] },
    { text: 'one', marks: ['i'] },
  ]);
  // The link is dropped for its length of over 3,000 characters, while its words stay.
  expect(shown!.lines[3]!.runs[0]).not.toHaveProperty('href');
  // The 60 letters without a blank are cut by invisible breaks, so that no piece is too wide for a
  // line.
  expect(
    Math.max(
      ...shown!.lines[3]!.runs.at(-1)!
        .text.split(/[\s\u200b]/)
        .map((part) => part.length),
    ),
  ).toBeLessThan(30);
});

// The bar stands for an invisible place where a line may end. English titles instead get a blank
// that holds the last two words together, unless they are as short as 'Peas and beans'; a title
// that mixes in Arabic is left as it is.
it.each([
  ['おばあちゃんの屋根裏の箱', 'おばあちゃんの|屋根裏の|箱'],
  ['嵐と、車を止めた理由', '嵐と|、|車を|止めた|理由'],
  ['写した七枚の写真', '写した|七枚の|写真'],
  ['What we found in the box', 'What we found in the\u00a0box'],
  ['Peas and beans', 'Peas and beans'],
  ['夏の思い出 مرحبا', '夏の思い出 مرحبا'],
])('lines of the title "%s" end where one would pause', (title, phrases) =>
  expect(book('', { title }).moments[0]!.title.replaceAll('\u200b', '|')).toBe(phrases),
);
