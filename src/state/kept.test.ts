import { beforeEach, expect, test, vi } from 'vitest';

import { storage } from '../device/storage';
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
  ['guestTemplates', '[{"name":"a"}]', kept.templates, [{ name: 'a' }]],
  ['guestTemplates', '{}', kept.templates, null],
])('"%s" that holds %s is read as before', async (key, text, line: { get: () => Promise<unknown> }, value) => {
  if (text !== null) localStorage.setItem(key, text);
  expect(await line.get()).toEqual(value);
});

test('entries lie under keys of their own, in their order, and only what has changed is written', async () => {
  const notes = kindsOn(storage).entries('note', 'unsent', ({ id }: { id: string; text: string }) => id);
  localStorage.setItem('notes', '{"text":"of somebody else"}');
  await notes.update([
    { id: 'a', text: 'milk', place: 3 },
    { id: 'b', text: 'eggs', place: 1 },
  ]);
  const before = await notes.version();
  const write = vi.spyOn(Storage.prototype, 'setItem');
  await notes.update([{ id: 'c', text: 'bread', place: 2 }], [{ id: 'a', text: '' }]);
  expect(write).toHaveBeenCalledTimes(2);
  write.mockRestore();
  expect((await notes.all()).map(({ text }) => text)).toEqual(['eggs', 'bread']);
  expect(await notes.version()).not.toBe(before);
  expect(Object.keys(localStorage).filter((key) => !notes.holds(key))).toEqual(['notes']);
});

test('a list of an earlier version of the app is taken over in its order, once', async () => {
  const texts = async () => (await kept.drafts.all<{ userId: string; name: string }>()).map(({ name }) => name);
  const old = ['b', 'c', 'a'].map((name) => ({ userId: 'ann', name }));
  localStorage.setItem('drafts', JSON.stringify(old));
  expect(await texts()).toEqual(['b', 'c', 'a']);
  await kept.drafts.update([], [old[1]!]);
  expect(await texts()).toEqual(['b', 'a']);
});
