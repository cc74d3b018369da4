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
  ['lightMode', 'darkMode', 'dailyReminder', 'SelectLanguage'],
  ['delete', 'deleteJournal'],
  ['myStories', 'shared'],
  ['yesSmall', 'noSmall'],
];

/** The words that delete a team, whatever the language. */
const DELETE_WORDS = 'permanently delete';

const DIRECTION_MARKS = /[\u200e\u200f\u202a-\u202e\u2066-\u2069]/;

/** Spacing that a language asks for beyond the rules for all. */
const WRONG_SPACING: Record<string, RegExp> = { fr: / [?!:;»]|« / };

const tokensOf = (text: string): string => (text.match(TOKENS) ?? []).sort().join(' ');
const endOf = (text: string): string => /\s*$/.exec(text)?.[0] ?? '';

/** Everything that would make a table of texts fail on some screen. */
export function findProblems(code: string, table: Partial<Texts>): string[] {
  const problems: string[] = [];
  const report = (key: string, problem: string) => problems.push(`${code} ${key}: ${problem}`);

  for (const key of Object.keys(table)) if (!Object.hasOwn(enStrings, key)) report(key, 'no such key in English');

  for (const [key, english] of Object.entries(enStrings)) {
    const text = table[key as TextKey];
    if (!text?.trim()) {
      report(key, 'no text');
      continue;
    }
    if (tokensOf(text) !== tokensOf(english)) report(key, `needs the tokens ${tokensOf(english) || '(none)'}`);
    if (endOf(text) !== endOf(english)) report(key, endOf(english) ? 'must end in a blank' : 'must not end in a blank');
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

  if (table.permanentlyDelete !== DELETE_WORDS) report('permanentlyDelete', `must read "${DELETE_WORDS}"`);
  if (!table.deleteTeamNote?.includes(DELETE_WORDS)) report('deleteTeamNote', `must ask for "${DELETE_WORDS}"`);
  return problems;
}

/** The problems of every table there is, English first. */
export async function checkTexts(): Promise<string[]> {
  const problems = findProblems('en', enStrings);
  for (const { code, load } of LANGUAGES) if (load) problems.push(...findProblems(code, (await load()).default));
  return problems;
}

if (import.meta.main) {
  const problems = await checkTexts();
  for (const problem of problems) console.error(problem);
  console.log(problems.length ? `${problems.length} problems` : 'All texts are in order.');
  process.exitCode = problems.length ? 1 : 0;
}
