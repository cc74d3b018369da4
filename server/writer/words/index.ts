import de from './de.ts';
import en from './en.ts';
import es from './es.ts';
import type { Words } from './form.ts';
import fr from './fr.ts';
import he from './he.ts';

/** By the code of a language. In others the writer adds no words of its own. */
export const words: Record<string, Words> = { de, en, es, fr, he };

const isLetter = (letter: string) => /\p{L}/u.test(letter);
const scripts = 'Latin Cyrillic Greek Arabic Hebrew Devanagari Bengali Gujarati Gurmukhi Tamil Telugu Thai Lao Hangul'
  .split(' ')
  .map((name) => new RegExp(`\\p{Script=${name}}`, 'u'));
const scriptOf = (text: string) => scripts.findIndex((script) => script.test(text));
/** Letters of a text that tell its language. */
const enough = 2000;

/**
 * The words of the language in which somebody writes; without a text, of the one that they read. None if the writer doesn't
 * know it: five words without any small one of a language are not of that language.
 */
export function wordsFor(read: string, text = ''): Words | undefined {
  const own = words[read.split('-')[0]!];
  const said = text.slice(0, enough).toLowerCase();
  if (![...said].some(isLetter)) return own;
  const script = scriptOf(said);
  const tokens = said.split(/[^\p{L}\p{M}]+/u).filter(Boolean);
  const hits = ({ common }: Words) => {
    const small = new Set(common.split(' '));
    return tokens.filter((word) => small.has(word)).length;
  };
  const known = Object.values(words).filter(({ common }) => scriptOf(common) === script);
  // Without a sign of another, it is the one that they read, or English for Latin letters in an app without them.
  const usual = own && known.includes(own) ? own : own && words['en'];
  const [best] = known.toSorted((a, b) => hits(b) - hits(a) || Number(b === usual) - Number(a === usual));
  if (!best) return undefined;
  // Scripts without blanks between words belong to one language each.
  return hits(best) > 0 || known.length === 1 || (best === usual && tokens.length < 5) ? best : undefined;
}
