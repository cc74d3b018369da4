/*
 * Runs the checks of the tables of texts in two ways. The real tables must give an empty list of
 * problems; tables that were broken on purpose must give a problem that names the language and the
 * broken key. The broken ones are built here from the English table, so nothing has to be stored
 * for them.
 */
import { expect, test } from 'vitest';

import { checkTexts, findProblems } from '../../scripts/check-texts.ts';
import enStrings from './tables/en.ts';

test('every table of texts is in order', async () => {
  expect(await checkTexts()).toEqual([]);
});

test('a language with a form for a few has the number behind the noun', () => {
  // Both texts have their number before the noun, yet just one problem is expected: commentCount
  // is found, and daysAgo has to pass.
  const counts = { commentCount: '_ [komentarz|komentarze]', daysAgo: '_ [dzień|dni] temu' };
  expect(findProblems('pl', counts)).toEqual([expect.stringMatching('pl commentCount: .* behind')]);
});

test.each([
  ['an empty text', { cancel: '' }, 'cancel'],
  ['a lost token', { groupLimitWarning: 'Only six groups.' }, 'groupLimitWarning'],
  ['a translated token', { chatTooltip: 'Ask {{Besitzer}}' }, 'chatTooltip'],
  ['a token that only one form has', { commentCount: '[a comment|_ comments]' }, 'commentCount'],
  ['a token too many', { cancel: 'Cancel *' }, 'cancel'],
  ['a blank too many', { version: 'Version: ' }, 'version'],
  ['another number', { groupLimitWarning: 'Only 7 groups, and _.' }, 'groupLimitWarning'],
  ['letters of another script', { cancel: 'Саncel' }, 'cancel'],
  ['a product without its name', { shareNarevo: 'Share the app' }, 'shareNarevo'],
  ['two tabs that read alike', { shared: 'Public' }, 'shared'],
  ['other words to delete a team', { permanentlyDelete: 'delete for ever' }, 'permanentlyDelete'],
  ['a notification that does not begin with the name', { following_n: 'Followed by {_name}' }, 'following_n'],
])('finds %s', (_, change, key) => {
  // One key is changed at a time, and the rest stays English. Further problems in the same table
  // don't fail the test, since the joined text need only contain this one.
  expect(findProblems('xx', { ...enStrings, ...change }).join()).toContain(`xx ${key}:`);
});
