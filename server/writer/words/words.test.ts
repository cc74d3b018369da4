/*
 * Checks two things: that wordsFor picks the right language, and that each set of words is
 * complete. The first tables pair a reader's language with a text, and the later ones run over
 * words itself, so a language added there is tested without a new case.
 */
import { expect, test } from 'vitest';

import { subjects, tones } from './form.ts';
import { words, wordsFor } from './index.ts';

// toBe compares identity, so the result has to be the very object in words.
test.each([
  [
    'the language of the text goes before that of the app',
    'en',
    'Heute haben wir im Garten Erbsen gesät, und es war warm.',
    'de',
  ],
  ['a few words alone tell nothing', 'de', 'Pea soup', 'de'],
  ['a title without any small word', 'de', 'Unseren ersten Garten gießen, Tag für Tag', 'de'],
  ['related languages', 'da', 'Der er ingen forbindelse i skoven', 'da'],
  ['not even with a small one of another', 'en', 'Los Angeles', 'en'],
  ['without a text it is that of the app', 'fr-CA', '', 'fr'],
  [
    'languages that share many words differ in some',
    'en',
    'I går var vi ved søen, og bagefter spiste vi noget af den kage, som mormor havde bagt.',
    'da',
  ],
  ['another script', 'en', 'היום זרענו אפונה', 'he'],
  ['no blanks between the words', 'en', '今日は畑に行った', 'ja'],
  ['letters that Chinese has, too', 'ja', '家族旅行', 'ja'],
  ['a name in other letters', 'ja', 'IKEAで買い物', 'ja'],
])('%s', async (_, read, text, code) => expect(await wordsFor(read, text)).toBe(words[code]));

test.each([
  ['sw', 'Siku ziwani'],
  ['en', 'Jana tulienda ziwani na maji yalikuwa baridi sana'],
  ['en', '我们去了湖边'],
])('in %s, "%s" is of no language that the writer knows', async (read, text) =>
  expect(await wordsFor(read, text)).toBeUndefined(),
);

// A phrase that counted as another language would make the writer switch languages on its own
// text.
test.each(Object.entries(words))('what is written here in %s counts as %s again', async (code, { more, newText }) =>
  expect(await Promise.all([more, newText].map((text) => wordsFor(code, text)))).toEqual([words[code], words[code]]),
);

test.each(Object.entries(words))('%s says everything, and names what it is about', (_, own) => {
  const { titles, ends, newTitle, newText, quoted, ideas, answers, unsure, about } = own;
  // Sorted, both lists must agree, so a tone missing from titles or ends shows up.
  expect([...Object.keys(titles), ...Object.keys(ends)].sort()).toEqual([...tones, 'plain', ...tones, 'plain'].sort());
  const named = [...Object.values(titles), newTitle, newText, quoted[1], answers.title.options[0]!];
  // One "_" splits a text into two parts, even at its start: "_: x" gives "" and ": x".
  expect(named.filter((text) => text.split('_').length !== 2)).toEqual([]);
  expect(new Set(ideas.map(([title]) => title)).size).toBe(12);
  expect(unsure.options.length).toBeGreaterThan(1);
  // Subjects may be left out, but none may be made up.
  expect(Object.keys(about).filter((subject) => !(subjects as readonly string[]).includes(subject))).toEqual([]);
});
