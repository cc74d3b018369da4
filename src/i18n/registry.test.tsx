import { act, render } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';

import { languageNames } from './languageNames.ts';
import { LANGUAGES, isRightToLeft, languageForDevice } from './languages.ts';
import { addTexts, Strings, getLanguage, hasText, setLanguage, useStrings } from './registry.ts';
import frStrings from './tables/fr.ts';

const french = LANGUAGES.find(({ code }) => code === 'fr')!;
const load = french.load;

afterEach(async () => {
  french.load = load;
  await setLanguage('en');
});

test('every read and every component follows the language', async () => {
  const Button = () => <b>{useStrings().cancel}</b>;
  const { container } = render(<Button />);
  expect(container.textContent).toBe('Cancel');
  await act(() => setLanguage('fr'));
  expect(container.textContent).toBe(frStrings.cancel);
  expect(Strings.cancel).toBe(frStrings.cancel);
  expect(getLanguage()).toBe('fr');
});

test.each(['en-us', 'en-uk', 'NAREVOLANGUAGE-X'])('%s reads English and is reported as chosen', async (code) => {
  await setLanguage('fr');
  expect(await setLanguage(code)).toBe(true);
  expect(Strings.cancel).toBe('Cancel');
  expect(getLanguage()).toBe(code);
});

test.each(['en', 'en-uk', 'fr'])('what the first page left out is there once it comes, in %s as well', async (code) => {
  await setLanguage(code);
  const { cancel } = Strings;
  const later = { cancel: 'Cancel', [`later ${code}`]: 'Comes later' };
  addTexts(later);
  expect(Strings).toMatchObject({ [`later ${code}`]: 'Comes later', cancel });
});

test.each(['FR', 'NAREVOLANGUAGE-FR', 'narevolanguage-fr'])('%s is French', async (code) => {
  await setLanguage(code);
  expect([Strings.cancel, getLanguage()]).toEqual([frStrings.cancel, 'fr']);
});

test('a text that a language lacks reads English', async () => {
  french.load = () => Promise.resolve({ default: { cancel: 'Annuler' } });
  await setLanguage('fr');
  expect([Strings.cancel, Strings.passwordChanged]).toEqual(['Annuler', 'Your password has been changed.']);
});

test('a language that can not be fetched leaves the former one', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => undefined);
  french.load = () => Promise.reject(new Error('offline'));
  await setLanguage('he');
  expect(await setLanguage('fr')).toBe(false);
  expect(getLanguage()).toBe('he');
});

test('the last choice wins, however slow the one before', async () => {
  let arrive = () => undefined as void;
  french.load = () => new Promise((resolve) => (arrive = () => resolve({ default: frStrings })));
  const slow = setLanguage('fr');
  await setLanguage('he');
  arrive();
  expect(await slow).toBe(false);
  expect(getLanguage()).toBe('he');
});

test('keys made at run time have a text or not', () => {
  expect(['like_story_n', 'share_n', 'constructor'].map(hasText)).toEqual([true, false, false]);
});

test.each([
  ['fr-CA', 'fr'],
  ['nb-NO', 'no'],
  ['fil', 'tl'],
  ['iw_IL', 'he'],
  ['ta-IN', 'en'],
  ['en-GB', 'en'],
  ['xx', 'en'],
])('a device set to %s starts in %s', (device, code) => {
  expect(languageForDevice(device)).toBe(code);
});

test('the languages stand in the order of their names, and three are written from right to left', () => {
  const names = Object.values(languageNames).map(([name]) => name);
  expect(names).toEqual([...names].sort((a, b) => a.localeCompare(b)));
  expect(names).toHaveLength(49);
  expect(LANGUAGES.map(({ code }) => code).filter(isRightToLeft)).toEqual(['ar', 'he', 'ur']);
});

test('a text that begins with a name keeps the direction of its language', async () => {
  await setLanguage('ur');
  expect(Strings.settingsHowCreateStory).toMatch(/^\u200fNarevo /);
  expect(Strings.cancel).not.toContain('\u200f');
});
