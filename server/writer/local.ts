import { setTimeout as pause } from 'node:timers/promises';

import { findLanguage } from '../../src/i18n/languages.ts';
import enStrings from '../../src/i18n/tables/en.ts';
import { NothingNew, type Wish, type Write } from './wish.ts';
import { lengths, tones, type Length, type Tone, type Words } from './words/form.ts';
import { words, wordsFor } from './words/index.ts';

/** Milliseconds between two pieces, so that one sees them being written; a long text has more words in each. */
const breath = 25;
const mostPieces = 60;

/** Letters of a title that somebody can choose. */
const mostOfTitle = 60;

async function textsFor(language: string): Promise<Record<string, string>> {
  const table = await findLanguage(language)?.load?.();
  return { ...enStrings, ...table?.default };
}

/** Words and choices come in the language of the app. */
async function chosen<Choice extends Tone | Length>(
  choices: readonly Choice[],
  label: string,
  language: string,
): Promise<Choice | undefined> {
  const texts = await textsFor(language);
  return choices.find((choice) => texts[choice] === label || enStrings[choice] === label);
}

const fill = (text: string, about: string) => text.replace('_', () => about);
/** The sentences of a text, without long gaps in them. One that begins a line keeps the break before it. */
const sentences = (text: string): string[] =>
  text
    .replace(/[^\S\n]+/g, ' ')
    .trimEnd()
    .split(/(?<=[.!?…।؟۔]["”’»)]{0,5})[^\S\n]+|(?<=[。！？]) ?(?![」』）。！？ ])|(?=\n)/)
    .filter((part) => part.trim());
/** Thai has no full stop, and others have one of their own. */
const stopOf = ({ ends }: Words) => /[.。।]$/.exec(ends.plain)?.[0] ?? '';
const ended = (sentence: string, own: Words) =>
  /[.!?…。！？।؟۔"”’»)」』）]$/.test(sentence) ? sentence : `${sentence}${stopOf(own)}`;
const capital = (text: string) => text.replace(/^\s*\p{L}/u, (letter) => letter.toUpperCase());
const cut = (text: string, most: number) =>
  text.length <= most ? text : `${text.slice(0, text.lastIndexOf(' ', most) + 1 || most).trim()}…`;

/** A title that was written here before becomes what it was, so that another tone does not pile up on it. */
function plainTitle(text: string, { titles }: Words): string {
  const ends = Object.values(titles).map((title) => title.slice(1));
  return text
    .slice(0, text.length - (ends.find((end) => text.endsWith(end))?.length ?? 0))
    .replace(/(?<![.!。！।\s])[.!。！।\s]+$/, '');
}

const reshaped: Record<Length, (parts: string[], words: Words) => string[]> = {
  shorter: (parts) =>
    parts.length > 1 ? parts.slice(0, Math.ceil(parts.length / 2)) : parts.map((part) => part.split(/[,;:–—] /)[0]!),
  longer: (parts, own) => [...parts.slice(0, -1), ended(parts.at(-1)!, own), own.more],
  simpler: (parts, own) =>
    parts.flatMap((part) => {
      const clauses = part.split(
        /\s*[;–—]\s+|,\s+(?:and|but|et|mais|und|aber|pero|ma|mas|maar|och|og|men|ale|но|але)\s+|,\s+(?:ו|אבל )/,
      );
      return clauses.length > 1 ? clauses.map((clause) => capital(ended(clause, own))) : clauses;
    }),
  casual: (parts, { casually }) => [casually, ...parts],
  professional: (parts) =>
    parts.map((part) => part.replace(/\s*\p{Extended_Pictographic}\uFE0F?/gu, '').replace(/!+/g, '.')),
};

type Rewriting = Extract<Wish, { kind: 'title' | 'description' }>;

/** Shapes that add no words, and so do for every language. */
const wordless = ['shorter', 'simpler', 'professional'] as const satisfies Length[];

async function rewritten({ text, title, tone, length, journal, language }: Rewriting, own?: Words): Promise<string> {
  const [feeling, shape] = await Promise.all([chosen(tones, tone, language), chosen(lengths, length, language)]);
  if (!own) {
    const plain = wordless.find((one) => one === shape);
    if (!plain || !text.trim()) return text;
    return joined(reshaped[plain](sentences(text), words['en']!));
  }
  // What was added here before goes, so that the next tone does not pile up on it.
  const added = [...Object.values(own.ends), own.more, own.casually];
  const parts = sentences(added.reduce((left, one) => left.replace(one, ''), text).trimStart());
  if (!parts.length)
    return joined([fill(own.newText, title || journal.title), ...(feeling ? [own.ends[feeling]] : [])]);
  parts[0] = capital(parts[0]!);
  const shaped = shape ? reshaped[shape](parts, own) : parts;
  const end = own.ends[feeling ?? 'plain'];
  return joined([...shaped.slice(0, -1), ended(shaped.at(-1)!, own), ...(feeling || !shape ? [end] : [])]);
}

const joined = (parts: string[]): string =>
  parts
    .join(' ')
    // Japanese has no blanks between sentences.
    .replace(/ (?=\n)|(?<=[。！？」』]) /g, '')
    .trim();

async function retitled({ text, tone, language, journal }: Rewriting, own?: Words): Promise<string> {
  if (!own) return text;
  const feeling = await chosen(tones, tone, language);
  const title = plainTitle(text, own);
  return title ? fill(own.titles[feeling ?? 'plain'], title) : fill(own.newTitle, journal.title);
}

/** What somebody wants to write about, from a whole sentence about it. */
function subjectOf(said: string, own?: Words): string {
  const plain = (own?.lead ? said.replace(own.lead, '') : said).replace(/(?<![.!。！।\s])[.!。！।\s]+$/, '');
  const [clause = plain] = plain.length > mostOfTitle ? plain.split(/[,;:.!–—]\s/) : [plain];
  return cut(capital(clause.trim()), mostOfTitle);
}

/** Without words in a language, people choose their own. */
async function offered({ choice, title, said, language }: Extract<Wish, { kind: 'answer' }>) {
  const last = said.findLast(({ role }) => role === 'user')?.content.trim() ?? '';
  const own = await wordsFor(language, title || last);
  if (!own) return { text: (await textsFor(language))[choice] ?? '', options: [title || subjectOf(last)] };
  const isLost = choice === 'title' && (own.unsure.pattern.test(last) || /[?？؟;]$/.test(last));
  if (isLost) return { text: own.unsure.text, options: own.unsure.options };
  const { text, options } = own.answers[choice];
  return { text, options: options.map((option) => fill(option, title || subjectOf(last, own))) };
}

async function ideas({ count, journal, before, language }: Extract<Wish, { kind: 'ideas' }>): Promise<string> {
  const own = await wordsFor(language, `${journal.title} ${journal.description}`);
  if (!own) throw new NothingNew('language');
  // What was suggested here are nobody's own words.
  const isOffered = own.answers.description.options.some(
    (option) => fill(option, journal.title) === journal.description,
  );
  const [quote] = isOffered ? [] : sentences(journal.description);
  const all = [
    ...(quote ? [[own.quoted[0], fill(own.quoted[1], ended(cut(quote, 120), own))] as const] : []),
    ...own.ideas,
  ];
  const fresh = all.filter(([title]) => !before.includes(title)).slice(0, count);
  // One or two that are left are not worth their stars.
  if (fresh.length * 2 <= count) throw new NothingNew('words');
  return JSON.stringify(
    fresh.map(([title, description]) => ({ title, description: fill(description, journal.title) })),
  );
}

async function answer(wish: Wish): Promise<string> {
  if (wish.kind === 'ideas') return ideas(wish);
  if (wish.kind === 'answer') return JSON.stringify(await offered(wish));
  const own = await wordsFor(wish.language, wish.text || `${wish.title ?? ''} ${wish.journal.title}`);
  const text = await (wish.kind === 'title' ? retitled : rewritten)(wish, own);
  // The same words again, or one's own, are no suggestion.
  if (!text.trim() || [wish.text.trim(), ...wish.before].includes(text))
    throw new NothingNew(own ? 'words' : 'language');
  return text;
}

/** Writes offline, and plainly: it arranges what it was given and invents nothing. */
export const writeLocally: Write = async function* (wish, signal) {
  const watched = wish.kind === 'title' || wish.kind === 'description';
  const parts = (await answer(wish)).split(/(?<=[ 、。])/);
  const together = watched ? Math.ceil(parts.length / mostPieces) : parts.length;
  for (let at = 0; at < parts.length; at += together) {
    if (at) await pause(breath, undefined, { signal });
    yield parts.slice(at, at + together).join('');
  }
};
