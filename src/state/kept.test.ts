import { beforeEach, expect, test } from 'vitest';

import { storage } from '../device/storage.ts';
import { kept, kindsOn } from './kept.ts';

beforeEach(() => localStorage.clear());

test.each([
  ['introViewed', 'TRUE', kept.introViewed, false],
  ['introViewed', null, kept.introViewed, false],
  ['@dailyReminder', 'no', kept.dailyReminder, false],
  ['@dailyReminder', null, kept.dailyReminder, true],
  ['darkMode', 'true', kept.darkMode, true],
  ['darkMode', null, kept.darkMode, null],
  ['phoneCountry', 'PT', kept.phoneCountry, 'PT'],
  ['appConfig', '{"momentColors":["red"]}', kept.config, { momentColors: ['red'] }],
  ['appConfig', '{"momentCol', kept.config, null],
  ['drafts', '[{"name":"a"}]', kept.drafts, [{ name: 'a' }]],
  ['drafts', '{}', kept.drafts, null],
])('"%s" that holds %s is read as before', async (key, text, line: { get: () => Promise<unknown> }, value) => {
  if (text !== null) localStorage.setItem(key, text);
  expect(await line.get()).toEqual(value);
});

test('entries lie under keys of their own, apart from everything else', async () => {
  const notes = kindsOn(storage).entries<{ text: string }>('note ', 'unsent');
  localStorage.setItem('notes', '{"text":"of somebody else"}');
  await notes.set([
    ['a', { text: 'milk' }],
    ['b', { text: 'eggs' }],
  ]);
  await notes.set([['a', { text: 'bread' }]]);
  expect(Object.fromEntries(await notes.all())).toEqual({ a: { text: 'bread' }, b: { text: 'eggs' } });
  await notes.remove(['a']);
  expect([...(await notes.all()).keys()]).toEqual(['b']);
  expect(localStorage.length).toBe(2);
});
