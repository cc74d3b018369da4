import { wordsFor } from '../src/i18n/fillText.ts';
import { LANGUAGES } from '../src/i18n/languages.ts';
import enStrings from '../src/i18n/tables/en.ts';
import type { TextKey, Texts } from '../src/i18n/tables/en.ts';

/** What screens replace in a text; a translation without it would lose the value. */
const TOKENS = /\{\{?\w+\}?\}|available_stars|required_stars|_name|[_*#]/g;

/** Texts that stand side by side, as tabs of one bar or rows of one list. */
const NEIGHBOURS: readonly (readonly TextKey[])[] = [
  ['home', 'createEbook', 'journal', 'add', 'chat', 'Notification', 'settings'],
  ['Journals', 'templates', 'alljournals', 'Teams', 'shared'],
  ['team', 'myjournals', 'shared', 'alljournals'],
  ['challenge', 'leaderboard'],
  ['ebookThemes', 'myEbooks'],
  ['rewardPoints', 'history'],
  ['lightMode', 'darkMode', 'dailyReminder', 'SelectLanguage', 'stories'],
  ['myjournals', 'teamOpt4'],
  ['shorter', 'longer', 'simpler', 'casual', 'professional'],
  ['excited', 'sad', 'angry', 'frustrated', 'anxious', 'confident', 'optimistic'],
  ['readOnly', 'contribute_capsule', 'edit_capsule'],
  ['onlyMe', 'friends', 'public'],
  ['accept', 'reject'],
  ['stay', 'discard'],
  ['save', 'exit', 'cancel'],
  ['followers', 'following', 'stories'],
  ['delete', 'deleteJournal'],
  ['yesSmall', 'noSmall'],
];

/** The words that delete a team, whatever the language. */
const DELETE_WORDS = 'permanently delete';

const DIRECTION_MARKS = /[\u200e\u200f\u202a-\u202e\u2066-\u2069]/;

/** Spacing that a language asks for beyond the rules for all. */
const WRONG_SPACING: Record<string, RegExp> = { fr: / [?!:;»]|« / };

/** Languages that write in other letters than Latin ones. */
const SCRIPTS: Record<string, string> = {
  ar: 'Arabic',
  bn: 'Bengali',
  el: 'Greek',
  gu: 'Gujarati',
  he: 'Hebrew',
  hi: 'Devanagari',
  ja: 'Han Hiragana Katakana',
  ko: 'Hangul',
  lo: 'Lao',
  mr: 'Devanagari',
  pa: 'Gurmukhi',
  ru: 'Cyrillic',
  ta: 'Tamil',
  te: 'Telugu',
  th: 'Thai',
  uk: 'Cyrillic',
  ur: 'Arabic',
};

/** Words that every language may write as English does. */
const NAMES =
  /\b(Narevo|Google|Facebook|Apple|Authenticator|Face ID|Touch ID|SMS|AI|ID|QR|PDF|MFA|2FA|DIY|FAQs?|OK|MB|USD|e-?Books?|beta|premium|offline|max|dev|CSV|XLSX|Covid|Ann|user|permanently delete)\b/gi;

/** Texts that stay English in these languages. */
const ENGLISH_HERE: Record<string, readonly string[]> = { ar: ['aiPrompt'] };

/** How a language writes the product's name where it doesn't keep its Latin letters. */
const PRODUCT: Record<string, RegExp> = { he: /נארבו/ };

/** Letters that look right and are those of another language. */
const WRONG_LETTERS: Record<string, RegExp> = {
  ur: /[\u0643\u064a]/,
  ru: /[a-z]\p{Script=Cyrillic}|\p{Script=Cyrillic}[a-z]/iu,
  uk: /[a-z]\p{Script=Cyrillic}|\p{Script=Cyrillic}[a-z]/iu,
};

/** Letters of some scripts join or part by characters that nobody sees. */
const INVISIBLE = /[\u00ad\u200b-\u200d\u2060\ufeff]/;
const NEEDS_INVISIBLE = ['te', 'mr', 'lo'];

/** What stands for a thing and not for a number, a language may put into words. Marathi writes some in its own digits. */
const numbersOf = (text: string): string =>
  text
    .replace(/2FA|3D/g, '')
    .replace(/[०-९]/g, (digit) => String(digit.charCodeAt(0) - '०'.charCodeAt(0)))
    .match(/\d+/g)
    ?.sort()
    .join(' ') ?? '';

const oneOf = (scripts: readonly string[]) => `[${scripts.map((script) => `\\p{Script=${script}}`).join('')}]`;

/** Tells whether a text has letters of other scripts, or none of its own where English has words. */
function foreignTo(code: string): (text: string, english: string) => boolean {
  const own = SCRIPTS[code]?.split(' ') ?? ['Latin'];
  const others = new RegExp(`(?!${oneOf(['Latin', 'Common', 'Inherited', ...own])})\\p{L}`, 'u');
  const letters = new RegExp(oneOf(own), 'u');
  return (text, english) =>
    others.test(text) || (!letters.test(text) && /\p{L}/u.test(english.replace(TOKENS, '').replace(NAMES, '')));
}

const linesOf = (text: string): number => text.split('\n').length;
const tokensOf = (text: string): string => (text.match(TOKENS) ?? []).sort().join(' ');

/** Counts to seven at most, where "1 dzień, 2 dni" has no third form. */
const FEW_AT_MOST: readonly string[] = ['daysAgo'];

/** What a text reads as with one, with many and with none. */
const formsOf = (text: string): string[] => [...new Set([1, 2, 0].map((count) => wordsFor(text, count)))];

/** Tells whether the nouns of a language have a form for a few ("3 gwiazdki"), so that two don't do. */
function hasFormForFew(code: string): boolean {
  const [known] = Intl.PluralRules.supportedLocalesOf(code);
  return known !== undefined && new Intl.PluralRules(known).resolvedOptions().pluralCategories.includes('few');
}

/** Everything that would make a table of texts fail on some screen. */
export function findProblems(code: string, table: Partial<Texts>): string[] {
  const problems: string[] = [];
  const isForeign = foreignTo(code);
  const needsNumberBehind = hasFormForFew(code);
  const report = (key: string, problem: string) => problems.push(`${code} ${key}: ${problem}`);

  for (const key of Object.keys(table)) if (!Object.hasOwn(enStrings, key)) report(key, 'no such key in English');

  for (const [key, english] of Object.entries(enStrings)) {
    const text = table[key as TextKey];
    if (text === undefined) continue;
    if (!text.trim()) {
      report(key, 'no text');
      continue;
    }
    const forms = formsOf(text);
    if (forms.length > 1 && needsNumberBehind && !FEW_AT_MOST.includes(key))
      report(key, 'needs the number behind its noun, in place of two forms');
    if (/[[\]|]/.test(forms.join(''))) report(key, 'has a bracket too many');
    if (forms.some((form) => tokensOf(form) !== tokensOf(wordsFor(english, 2))))
      report(key, `needs the tokens ${tokensOf(english) || '(none)'}`);
    if (/^\s|\s$| {2}/.test(text) || linesOf(text) !== linesOf(english))
      report(key, 'has a blank or line break too many');
    if (text !== text.normalize('NFC')) report(key, 'must be composed (NFC)');
    if (INVISIBLE.test(text) && !NEEDS_INVISIBLE.includes(code)) report(key, 'holds a character that nobody sees');
    if (numbersOf(text) !== numbersOf(english)) report(key, `needs the numbers ${numbersOf(english) || '(none)'}`);
    if (/narevo/i.test(english) && !/narevo/i.test(text) && !PRODUCT[code]?.test(text)) report(key, 'must name Narevo');
    if (WRONG_LETTERS[code]?.test(text)) report(key, 'holds letters of another language');
    if (isForeign(text, english) && !ENGLISH_HERE[code]?.includes(key)) report(key, 'is not in this language');
    if (key.endsWith('_n') && key !== 'added_story_n' && !text.startsWith('{_name}'))
      report(key, 'must begin with {_name}');
    if (DIRECTION_MARKS.test(text)) report(key, 'holds a direction mark');
    if (WRONG_SPACING[code]?.test(text)) report(key, 'needs a no-break blank beside its punctuation');
  }

  for (const group of NEIGHBOURS) {
    const texts = group.map((key) => table[key]?.toLowerCase());
    group.forEach((key, index) => {
      const twin = group[texts.indexOf(texts[index])];
      if (texts[index] && twin && twin !== key) report(key, `reads like ${twin}, which stands beside it`);
    });
  }

  if ((table.permanentlyDelete ?? DELETE_WORDS) !== DELETE_WORDS)
    report('permanentlyDelete', `must read "${DELETE_WORDS}"`);
  if (table.deleteTeamNote?.includes(DELETE_WORDS) === false)
    report('deleteTeamNote', `must ask for "${DELETE_WORDS}"`);
  return problems;
}

/** The problems of every table there is, English first. */
export async function checkTexts(): Promise<string[]> {
  const problems = findProblems('en', enStrings);
  for (const { code, load } of LANGUAGES) {
    const table = (await load()).default;
    problems.push(...findProblems(code, code.startsWith('en-') ? { ...enStrings, ...table } : table));
  }
  return problems;
}

/** Texts that a language doesn't have yet: the app shows the English ones there until they are translated. */
export async function missingTexts(): Promise<string[]> {
  const missing = new Map<string, string[]>();
  for (const { code, load } of LANGUAGES) {
    if (code.startsWith('en-')) continue;
    const table = (await load()).default;
    for (const key of Object.keys(enStrings))
      if (!Object.hasOwn(table, key)) missing.set(key, [...(missing.get(key) ?? []), code]);
  }
  return Array.from(missing, ([key, codes]) => `${key} is not translated yet: ${codes.join(' ')}`);
}

if (import.meta.main) {
  const problems = await checkTexts();
  const missing = await missingTexts();
  for (const line of [...problems, ...missing]) console.error(line);
  const failed = problems.length + (process.argv.includes('--release') ? missing.length : 0);
  console.log(
    problems.length || missing.length
      ? `${problems.length} problems, ${missing.length} texts to translate`
      : 'All texts are in order.',
  );
  process.exitCode = failed ? 1 : 0;
}
