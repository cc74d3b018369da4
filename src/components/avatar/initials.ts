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
  ['#D5E8CC', '#2F6129'],
  ['#F6D9E0', '#8E3553'],
  ['#CFE6F2', '#0B5A7C'],
  ['#F8DFC8', '#8A4B14'],
  ['#FBEBB8', '#735406'],
] as const;

type Tint = readonly [pale: string, deep: string];

const pick = (of: readonly Tint[], key: string): Tint =>
  of[[...key].reduce((sum, letter) => sum + letter.charCodeAt(0), 0) % of.length]!;

/** The own colours of a person, by name, so that they are told apart at a glance. */
export const tintOf = (name: string): Tint => pick(tints, name);

/** The same for a journal, by its id. Its deep one fills half a page, where the last two would be mud. */
export const coverTintOf = (id: string): Tint => pick(tints.slice(0, 4), id);
