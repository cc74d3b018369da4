import { setTimeout as pause } from 'node:timers/promises';

import { findLanguage } from '../../src/i18n/languages.ts';
import enStrings from '../../src/i18n/tables/en.ts';
import type { Wish, Write } from './index.ts';
import { lengths, tones, words, type Length, type Tone, type Words } from './words.ts';

/** Milliseconds between two pieces, so that one sees them being written; a long text has more words in each. */
const breath = 25;
const mostPieces = 60;

/** Words and choices come in the language of the app. */
async function chosen<Choice extends Tone | Length>(
  choices: readonly Choice[],
  label: string,
  language: string,
): Promise<Choice | undefined> {
  const table = await findLanguage(language)?.load?.();
  const texts = { ...enStrings, ...table?.default };
  return choices.find((choice) => texts[choice] === label || enStrings[choice] === label);
}

const fill = (text: string, about: string) => text.replace('_', () => about);
/** The sentences of a text, without long gaps in them. One that begins a line keeps the break before it. */
const sentences = (text: string): string[] =>
  text
    .replace(/[^\S\n]+/g, ' ')
    .split(/(?<=[.!?…]["”’»)]*)[^\S\n]+|(?=\n)/)
    .filter((part) => part.trim());
const ended = (sentence: string) => (/[.!?…"”’»)]$/.test(sentence) ? sentence : `${sentence}.`);
const capital = (text: string) => text.replace(/^\s*\p{L}/u, (letter) => letter.toUpperCase());
const cut = (text: string, most: number) =>
  text.length <= most ? text : `${text.slice(0, text.lastIndexOf(' ', most) + 1 || most).trim()}…`;

/** A title that was written here before becomes what it was, so that another tone does not pile up on it. */
function plainTitle(text: string, { titles }: Words): string {
  const ends = Object.values(titles).map((title) => title.slice(1));
  return text.slice(0, text.length - (ends.find((end) => text.endsWith(end))?.length ?? 0)).replace(/[.\s]+$/, '');
}

const reshaped: Record<Length, (parts: string[], words: Words) => string[]> = {
  shorter: (parts) =>
    parts.length > 1 ? parts.slice(0, Math.ceil(parts.length / 2)) : parts.map((part) => part.split(/[,;:–—] /)[0]!),
  longer: (parts, { more }) => [...parts.slice(0, -1), ended(parts.at(-1)!), more],
  simpler: (parts) =>
    parts.flatMap((part) => {
      const clauses = part.split(/\s*[;–—]\s+|,\s+(?:and|but|et|mais)\s+|,\s+(?:ו|אבל )/);
      return clauses.length > 1 ? clauses.map((clause) => capital(ended(clause))) : clauses;
    }),
  casual: (parts, { casually }) => [casually, ...parts],
  professional: (parts) =>
    parts.map((part) => part.replace(/\s*\p{Extended_Pictographic}\uFE0F?/gu, '').replace(/!+/g, '.')),
};

type Rewriting = Extract<Wish, { kind: 'title' | 'description' }>;

async function rewritten({ text, title, tone, length, journal, language }: Rewriting, own: Words): Promise<string> {
  const [feeling, shape] = await Promise.all([chosen(tones, tone, language), chosen(lengths, length, language)]);
  // What was added here before goes, so that the next tone does not pile up on it.
  const added = [...Object.values(own.ends), own.more, own.casually];
  const parts = sentences(text).filter((part) => !added.includes(part.trim()));
  if (!parts.length)
    return [fill(own.newText, title || journal.title), ...(feeling ? [own.ends[feeling]] : [])].join(' ');
  parts[0] = capital(parts[0]!);
  const shaped = shape ? reshaped[shape](parts, own) : parts;
  const end = own.ends[feeling ?? 'plain'];
  const whole = [...shaped.slice(0, -1), ended(shaped.at(-1)!), ...(feeling || !shape ? [end] : [])];
  return whole
    .join(' ')
    .replace(/ (?=\n)/g, '')
    .trim();
}

/** The words of the language in which somebody writes, as far as its letters tell, or else of the one that they read. */
function wordsFor({ language }: Wish, text = ''): Words {
  const read = language.split('-')[0]!;
  const written = /\p{Script=Hebrew}/u.test(text)
    ? 'he'
    : read === 'he' && /\p{Script=Latin}/u.test(text)
      ? 'en'
      : read;
  return words[written] ?? words['en']!;
}

async function answer(wish: Wish): Promise<string> {
  const own = wordsFor(wish, 'text' in wish ? wish.text : '');
  switch (wish.kind) {
    case 'title': {
      const feeling = await chosen(tones, wish.tone, wish.language);
      const title = plainTitle(wish.text, own);
      return title ? fill(own.titles[feeling ?? 'plain'], title) : fill(own.newTitle, wish.journal.title);
    }
    case 'description':
      return rewritten(wish, own);
    case 'ideas': {
      const { count, journal, before } = wish;
      const [quote] = sentences(journal.description);
      const all = [
        ...(quote ? [[own.quoted[0], fill(own.quoted[1], ended(cut(quote, 120)))] as const] : []),
        ...own.ideas,
      ];
      // When all have been had, they begin anew.
      const fresh = all.filter(([title]) => !before.includes(title));
      const ideas = [...fresh, ...all.filter((idea) => !fresh.includes(idea))].slice(0, count);
      return JSON.stringify(
        ideas.map(([title, description]) => ({ title, description: fill(description, journal.title) })),
      );
    }
    case 'answer': {
      const { text, options } = own.answers[wish.choice];
      const last = wish.said.findLast(({ role }) => role === 'user')?.content ?? '';
      const about = cut(capital((wish.title || last.trim().replace(own.lead, '')).trim().replace(/[.!\s]+$/, '')), 60);
      return JSON.stringify({ text, options: options.map((option) => fill(option, about)) });
    }
  }
}

/** Writes offline, and plainly: it arranges what it was given and invents nothing. */
export const writeLocally: Write = async function* (wish, signal) {
  const watched = wish.kind === 'title' || wish.kind === 'description';
  const parts = (await answer(wish)).split(/(?<= )/);
  const together = watched ? Math.ceil(parts.length / mostPieces) : parts.length;
  for (let at = 0; at < parts.length; at += together) {
    if (at) await pause(breath, undefined, { signal });
    yield parts.slice(at, at + together).join('');
  }
};
