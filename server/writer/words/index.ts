import ar from './ar.ts';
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
import hi from './hi.ts';
import id from './id.ts';
import it from './it.ts';
import ja from './ja.ts';
import ko from './ko.ts';
import nl from './nl.ts';
import no from './no.ts';
import pl from './pl.ts';
import pt from './pt.ts';
import ru from './ru.ts';
import sv from './sv.ts';
import th from './th.ts';
import tr from './tr.ts';
import uk from './uk.ts';
import vi from './vi.ts';

/** By the code of a language. In others the writer adds no words of its own. */
export const words: Record<string, Words> = {
  ar,
  cs,
  da,
  de,
  el,
  en,
  es,
  fi,
  fr,
  he,
  hi,
  id,
  it,
  ja,
  ko,
  nl,
  no,
  pl,
  pt,
  ru,
  sv,
  th,
  tr,
  uk,
  vi,
};

const isLetter = (letter: string) => /\p{L}/u.test(letter);
/** Several languages are written in each of the first ones: Chinese, too, has letters that Japanese has. */
const scripts = [
  ...['Latin', 'Cyrillic', 'Arabic', 'Devanagari', 'Han Hiragana Katakana'],
  ...['Greek', 'Hebrew', 'Bengali', 'Gujarati', 'Gurmukhi', 'Tamil', 'Telugu', 'Thai', 'Lao', 'Hangul'],
].map((names) => new RegExp(`[${names.replace(/(\w+) ?/g, '\\p{Script=$1}')}]`, 'gu'));
const shared = 5;
/** The script that most letters of a text are of. */
function scriptOf(text: string): number {
  const counts = scripts.map((script) => text.match(script)?.length ?? 0);
  return counts.indexOf(Math.max(1, ...counts));
}
/** Finds the words of Japanese, which has no blanks between them, and leaves those of others whole. */
const segmenter = new Intl.Segmenter('ja', { granularity: 'word' });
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
  // What somebody reads may be what they write, even if most letters are those of a foreign name.
  const known = Object.values(words).filter(
    (one) => scriptOf(one.common) === script || (one === own && said.search(scripts[scriptOf(one.common)]!) >= 0),
  );
  if (!known.length || script >= shared) return known.find(({ common }) => scriptOf(common) === script);
  const tokens = said
    .split(/[^\p{L}\p{M}]+/u)
    .flatMap((word) => Array.from(segmenter.segment(word), ({ segment }) => segment));
  const isShort = tokens.length < 5;
  // Without a sign of another, it is the one that they read, or English for Latin letters in an app without them.
  const usual = own && known.includes(own) ? own : own && words['en'];
  if (isShort && !usual) return undefined;
  const score = (one: Words) =>
    tokens.reduce((sum, word) => sum + (commonWords.get(one)!.has(word) ? 1 / languagesWith(word) : 0), 0) /
    tokens.length;
  const rank = (one: Words) => score(one) + (one === usual ? ahead : 0);
  const best = known.reduce((a, b) => (rank(b) > rank(a) ? b : a));
  // One small word is none yet: there is a Los Angeles in every language.
  const smallWords = tokens.filter((word) => commonWords.get(best)!.has(word)).length;
  if (isShort && smallWords < 2 && usual && known.includes(usual)) return usual;
  if (best === usual) return isShort || score(best) >= signs.read ? best : undefined;
  return score(best) >= signs.other ? best : undefined;
}
