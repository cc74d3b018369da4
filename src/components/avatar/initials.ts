import { Strings } from '../../i18n/index.ts';

const isWord = (text: string) => /^[\p{L}\p{N}\p{Extended_Pictographic}]/u.test(text);

/** The first letters of the first two words of a name. An "&" between them is none. */
export function initialsOf(name: string | null | undefined): string {
  const parts = (name || Strings.guestUser).split(' ').filter(Boolean);
  const words = parts.some(isWord) ? parts.filter(isWord) : parts;
  return words
    .slice(0, 2)
    .flatMap((word) => [...word].slice(0, 1))
    .join('')
    .toUpperCase();
}

/** Grounds for what has no picture, and the colour of words on them. */
const tints = [
  ['#DCD5F5', '#53409A'],
  ['#F8DFC8', '#8A4B14'],
  ['#D5E8CC', '#2F6129'],
  ['#F6D9E0', '#8E3553'],
  ['#CFE6F2', '#0B5A7C'],
  ['#FBEBB8', '#735406'],
] as const;

/** The own colours of a person, by name, or of a journal, by id, so that they are told apart at a glance. */
export const tintOf = (name: string): readonly [disc: string, letters: string] =>
  tints[[...name].reduce((sum, letter) => sum + letter.charCodeAt(0), 0) % tints.length]!;
