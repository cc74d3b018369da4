import { LANGUAGES } from '../../src/i18n/languages.ts';
import enTexts from '../../src/i18n/tables/en.ts';

/** Tells in which language somebody writes, by the letters that follow each other in the texts of the app in each. */

/** Several languages are written in each of the first ones. */
const scripts = [
  ...['Latin', 'Cyrillic', 'Arabic', 'Devanagari', 'Han Hiragana Katakana'],
  ...['Greek', 'Hebrew', 'Bengali', 'Gujarati', 'Gurmukhi', 'Tamil', 'Telugu', 'Thai', 'Lao', 'Hangul'],
].map((names) => new RegExp(`[${names.replace(/(\w+) ?/g, '\\p{Script=$1}')}]`, 'gu'));
/** The script that most letters of a text are of. */
function scriptOf(text: string): number {
  const counts = scripts.map((script) => text.match(script)?.length ?? 0);
  return counts.indexOf(Math.max(1, ...counts));
}

/** Three letters after each other; a blank stands where a word begins or ends. */
function triplesOf(text: string): string[] {
  const plain = text.replace(/\{\w+\}|_\w+|narevo/gi, ' ').toLowerCase();
  const letters = [
    ...` ${plain
      .split(/[^\p{L}\p{M}]+/u)
      .filter(Boolean)
      .join(' ')} `,
  ];
  return letters.slice(2).map((last, at) => `${letters[at]}${letters[at + 1]}${last}`);
}

interface Language {
  code: string;
  script: number;
  /** How likely each of its usual triples is, as a logarithm. */
  likely: Map<string, number>;
}
/** Triples that are remembered of a language; of the others, each is as unlikely as the next. */
const most = 1500;
const unlikely = Math.log(1 / 60_000);

async function readLanguages(): Promise<Language[]> {
  const languages: Language[] = [];
  for (const { code, load } of LANGUAGES) {
    const [name] = code.split('-') as [string];
    if (languages.some((other) => other.code === name)) continue;
    const text = Object.values(name === 'en' ? enTexts : (await load()).default).join(' ');
    const counts = new Map<string, number>();
    const triples = triplesOf(text);
    for (const triple of triples) counts.set(triple, (counts.get(triple) ?? 0) + 1);
    const usual = [...counts].sort(([, a], [, b]) => b - a).slice(0, most);
    const likely = new Map(usual.map(([triple, count]) => [triple, Math.log(count / triples.length)]));
    languages.push({ code: name, script: scriptOf(text), likely });
  }
  return languages;
}
let known: Promise<Language[]> | undefined;

/** Letters of a text that tell its language. */
const enough = 2000;
/** What the language that somebody reads has ahead of the others: a name or two from elsewhere don't outweigh it. */
const ahead = 28;

/** The code of the language of a text, by that of the language that its writer reads. None if it is of no language of the app. */
export async function languageOfText(text: string, read: string): Promise<string | undefined> {
  const said = text.slice(0, enough);
  const script = scriptOf(said);
  const languages = (await (known ??= readLanguages())).filter(
    // What somebody reads may be what they write, even if most letters are those of a foreign name.
    (one) => one.script === script || (one.code === read && said.search(scripts[one.script]!) >= 0),
  );
  const triples = triplesOf(said);
  const rank = ({ code, likely }: Language) =>
    triples.reduce((sum, triple) => sum + (likely.get(triple) ?? unlikely), code === read ? ahead : 0);
  const ranked = languages.map((one) => ({ code: one.code, rank: rank(one) }));
  const best = ranked.sort((a, b) => b.rank - a.rank)[0]?.code;
  // Chinese is written in letters that Japanese has, too, but never alone.
  return best === 'ja' && read !== 'ja' && !/[\p{Script=Hiragana}\p{Script=Katakana}]/u.test(said) ? undefined : best;
}
