import { isRightToLeftText, toLines, type Line, type Run } from '../../src/richtext/lines.ts';

/** A journal as it becomes a book: what was written, and which of its pictures stand where. */
export interface Contents {
  title: string;
  about: string;
  author: string;
  /** The picture on the cover. */
  cover: string;
  moments: Moment[];
}

export interface Moment {
  /** None in a sample. */
  id?: string;
  title: string;
  /** Rich text. */
  text: string;
  date: Date | undefined;
  place: string;
  /** Named only where several people have written. */
  author: string;
  pictures: { name: string; film: boolean }[];
}

/** How the person reads who wants the book. */
export interface Reader {
  language: string;
  timeZone: string;
}

const marks: Record<string, string> = {
  b: 'b',
  strong: 'b',
  i: 'i',
  em: 'i',
  u: 'u',
  s: 's',
  strike: 's',
  code: 'code',
};

/** No script puts so many marks on one letter. They would stand one above the other, each a drawing of its own. */
const withoutHeaps = (text: string) => text.replace(/(\p{M}{12})\p{M}+/gu, '$1');

/** Finds words also where no blanks part them. */
const segmenter = new Intl.Segmenter('ja', { granularity: 'word' });

/** Letters of scripts that write words without blanks, and what ends a sentence after them. */
const phrase =
  /((?:(?![\p{P}\p{Lm}])[\p{Script=Thai}\p{Script=Lao}\p{Script=Khmer}\p{Script=Myanmar}])+)(?:([၊။។៕ๆໆៗ]+|\p{P}*(?!\S))|)/gu;

/**
 * The compiler would end a line also before a blank or a full stop that follows such letters, and the next one begin with it.
 * Between two joiners the template breaks no line.
 */
function withEnds(text: string): string {
  let parts: Intl.Segments | undefined;
  return text.replace(phrase, (whole, letters: string, end: string | undefined, at: number) => {
    if (end === undefined) return whole;
    parts ??= segmenter.segment(text);
    const { index } = parts.containing(at + letters.length - 1)!;
    const before = whole.slice(0, Math.max(0, index - at));
    const last = whole.slice(before.length);
    return last.length > 24 ? whole : `${before}\u2060${last}\u2060`;
  });
}

/** Addresses and their like may break anywhere: nothing else in them would let a line end. */
const breakable = (text: string) =>
  withEnds(withoutHeaps(text).replace(/[\p{Script=Latin}\p{N}\p{P}\p{S}]{24}(?=\S)/gu, '$&\u200b'));

/** Letters of a phrase that still fits on a line. */
const longestPhrase = 9;

/** A number stands with what it counts. */
const isCounted = (before: string, word: string) =>
  /^[\d〇一二三四五六七八九十百千万]+$/.test(before) && /^\p{Script=Han}/u.test(word);

/** The last word of a title takes the one before along, and so never stands alone. */
const together = (title: string) => title.replace(/(\S \S+ \S+) (\S{1,14})$/, '$1\u00a0$2');

/** Japanese has no blanks: lines of a title end where one would pause, after a word with its particles. */
function inPhrases(title: string): string {
  // Words from right to left keep their order only in a line that is set as a whole.
  if (!/[\p{Script=Hiragana}\p{Script=Katakana}]/u.test(title) || /[\p{Script=Arabic}\p{Script=Hebrew}]/u.test(title))
    return title;
  const phrases: string[] = [];
  for (const { segment } of segmenter.segment(title)) {
    const before = phrases.at(-1) ?? '';
    const follows =
      (/^[\p{Script=Hiragana}ー]+$/u.test(segment) && /\p{L}$/u.test(before)) || isCounted(before, segment);
    if (follows && [...(phrases.at(-1)! + segment)].length <= longestPhrase) phrases.push(phrases.pop()! + segment);
    else phrases.push(segment);
  }
  return phrases.join('\u200b');
}

/** Longer addresses are refused by the compiler, and followed by nobody. */
const longestLink = 2000;
/** Letters of scripts that need twice the room. */
const wide = /[\u3040-\u9fff\uac00-\ud7af]/;
/** Lists within lists move in no further, so that there is room for words. */
const deepest = 5;

const toRun = ({ text, tags, href }: Run) => ({
  text: breakable(text),
  marks: [...new Set(tags.flatMap((tag) => marks[tag] ?? []))],
  ...(href && href.length <= longestLink && { href }),
});

const kinds: Record<string, string> = { hr: 'rule', pre: 'pre' };

/** A ticked box and an open one are drawn, since faces have them in many forms. */
const boxes: Record<string, string> = { '☑': 'done', '☐': 'open' };

const hasLetters = (lines: readonly Line[]) => lines.some(({ runs }) => runs.some(({ text }) => /\p{L}/u.test(text)));

/** Whether a text is written from right to left. One without letters stands as what is around it. */
const turns = (lines: readonly Line[], around: boolean) => (hasLetters(lines) ? isRightToLeftText(lines) : around);

const toLine = (line: Line, around: boolean) => ({
  kind: /^h\d$/.test(line.tag) ? 'heading' : (kinds[line.tag] ?? 'text'),
  rtl: turns([line], around),
  indent: Math.min(line.indent, deepest),
  quoted: line.quoted,
  ...(line.marker && { mark: boxes[line.marker] ?? line.marker }),
  runs: line.runs.map(toRun),
});

const hasWords = ({ runs, tag }: Line) => tag === 'hr' || runs.some(({ text }) => text.trim());

/** At most so many letters, with nothing that a line breaks at but blanks. It ends with a whole word where that is near. */
function shorten(text: string, most: number): string {
  const letters = [...text.replace(/\s+/g, ' ').trim()];
  const begun = letters.slice(0, most - 1).join('');
  return letters.length > most ? `${begun.replace(/ \S{0,15}$/, '')}…` : letters.join('');
}

function dates({ language, timeZone }: Reader) {
  const as = (options: Intl.DateTimeFormatOptions) => {
    const format = new Intl.DateTimeFormat([language, 'en'], { timeZone, ...options });
    return (date: Date | undefined) => (date ? format.format(date) : '');
  };
  return { day: as({ dateStyle: 'long' }), month: as({ year: 'numeric', month: 'long' }) };
}

/** Whether most of the texts are written from right to left. */
function turnsLeft({ title, moments }: Contents): boolean {
  const texts = [title, ...moments.flatMap((moment) => [moment.title, moment.text])].filter(Boolean);
  const left = texts.filter((text) => isRightToLeftText(toLines(text)));
  return left.length * 2 > texts.length;
}

/** A recording without words can't be printed: nothing but its date would stand on a page. */
const isPrintable = ({ title, text, pictures }: Moment) =>
  Boolean(title.trim() || pictures.length) || toLines(text).some(hasWords);

/** What stands in the book, in its order, as the template reads it. */
export function toBook(contents: Contents, reader: Reader) {
  const { day, month } = dates(reader);
  const printable = contents.moments.filter(isPrintable);
  // A journal of nothing but recordings is a book of their days.
  const moments = printable.length ? printable : contents.moments;
  const times = moments.flatMap(({ date }) => date?.getTime() ?? []);
  const rtl = turnsLeft(contents);
  const span = times.length ? [Math.min(...times), Math.max(...times)].map((time) => month(new Date(time))) : [];
  return {
    title: inPhrases(breakable(shorten(contents.title, 160))),
    about: inPhrases(breakable(shorten(contents.about, wide.test(contents.about) ? 220 : 500))),
    author: contents.author,
    cover: contents.cover,
    span: [...new Set(span)].join(' – '),
    rtl,
    moments: moments.map((moment) => {
      const lines = toLines(moment.text).filter(hasWords);
      const words = lines.map(({ runs }) => runs.map(({ text }) => text).join('')).join(' ');
      const date = day(moment.date);
      const turned = turns([...toLines(moment.title), ...lines], rtl);
      return {
        title: together(inPhrases(breakable(shorten(moment.title, 300)))),
        name: shorten(moment.title || words || date, 46) || '…',
        note: [date, moment.place, moment.author].filter(Boolean).join(' · '),
        chapter: month(moment.date),
        pictures: moment.pictures,
        rtl: turned,
        lines: lines.map((line) => toLine(line, turned)),
      };
    }),
  };
}
