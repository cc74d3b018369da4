import cs from './cs.ts';
import da from './da.ts';
import de from './de.ts';
import el from './el.ts';
import en from './en.ts';
import es from './es.ts';
import fi from './fi.ts';
import type { Words } from './form.ts';
import fr from './fr.ts';
import he from './he.ts';
import it from './it.ts';
import nl from './nl.ts';
import no from './no.ts';
import pl from './pl.ts';
import pt from './pt.ts';
import ru from './ru.ts';
import sv from './sv.ts';
import tr from './tr.ts';
import uk from './uk.ts';

/** By the code of a language. In others the writer adds no words of its own. */
export const words: Record<string, Words> = { cs, da, de, el, en, es, fi, fr, he, it, nl, no, pl, pt, ru, sv, tr, uk };

const isLetter = (letter: string) => /\p{L}/u.test(letter);
const scripts = 'Latin Cyrillic Greek Arabic Hebrew Devanagari Bengali Gujarati Gurmukhi Tamil Telugu Thai Lao Hangul'
  .split(' ')
  .map((name) => new RegExp(`\\p{Script=${name}}`, 'u'));
const scriptOf = (text: string) => scripts.findIndex((script) => script.test(text));
/** Letters of a text that tell its language. */
const enough = 2000;
/** Of all words of a text, the part that must be small ones of its language: few of the one that somebody reads anyway. */
const signs = { read: 0.04, other: 0.1 };
/** What the language that somebody reads has ahead of the others. */
const ahead = 0.05;

const commonWords = new Map(Object.values(words).map((one) => [one, new Set(one.common.split(' '))]));
/** Related languages share small words, which tell less the more of them do. */
const languagesWith = (word: string) => [...commonWords.values()].filter((common) => common.has(word)).length;

/**
 * The words of the language in which somebody writes; without a text, of the one that they read. None if the writer doesn't
 * know it: five words with hardly a small one of a language are not of that language.
 */
export function wordsFor(read: string, text = ''): Words | undefined {
  const own = words[read.split('-')[0]!];
  const said = text.slice(0, enough).toLowerCase();
  if (![...said].some(isLetter)) return own;
  const script = scriptOf(said);
  const known = Object.values(words).filter(({ common }) => scriptOf(common) === script);
  // Scripts without blanks between words belong to one language each.
  if (known.length < 2) return known[0];
  const tokens = said.split(/[^\p{L}\p{M}]+/u).filter(Boolean);
  const isShort = tokens.length < 5;
  // Without a sign of another, it is the one that they read, or English for Latin letters in an app without them.
  const usual = own && known.includes(own) ? own : own && words['en'];
  if (isShort && !usual) return undefined;
  const score = (one: Words) =>
    tokens.reduce((sum, word) => sum + (commonWords.get(one)!.has(word) ? 1 / languagesWith(word) : 0), 0) /
    tokens.length;
  const rank = (one: Words) => score(one) + (one === usual ? ahead : 0);
  const best = known.reduce((a, b) => (rank(b) > rank(a) ? b : a));
  if (best === usual) return isShort || score(best) >= signs.read ? best : undefined;
  return score(best) >= signs.other ? best : undefined;
}
