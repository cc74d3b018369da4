/*
 * Checks how ages, deletion times and photo dates are worked out and worded, against a clock that
 * stands still. It is set anew before each test, and real time comes back afterwards. The language
 * is shared by the tests, so whoever switches it returns to English before comparing: a failed
 * comparison then can't leave the next test in another language.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { getValidDate } from '../device/photoTags.ts';
import { setLanguage, Strings } from '../i18n/index.ts';
import {
  dayOf,
  daysBetweenDates,
  get30DaysTimeStamp,
  get_time_diff,
  getNowTimeStamp,
  pageDate,
  timeAgo,
} from './dates.ts';

// The 900 milliseconds prove the rounding down: 30 days on is 14 February, 10:00:00.900, and the
// timestamp expected is that of 10:00:00.
beforeEach(() => void vi.useFakeTimers({ now: new Date(2024, 0, 15, 10, 0, 0, 900) }));
afterEach(() => void vi.useRealTimers());

/**
 * The table hands over this function instead of dates, because it is built before the clock is
 * set.
 */
const minutes = (count: number) => new Date(Date.now() - count * 60_000);

test.each([
  [minutes, 0.5, Strings.justNow],
  [minutes, -10, Strings.justNow],
  [minutes, NaN, Strings.justNow],
  [minutes, 1, '1 min ago'],
  [minutes, 59, '59 mins ago'],
  [minutes, 61, '1 hour ago'],
  [minutes, 24 * 60 - 1, '23 hours ago'],
  [minutes, 25 * 60, '1 day ago'],
  [minutes, 49 * 60, '2 days ago'],
])('%o ago: %d reads "%s"', (ago, count, expected) => expect(get_time_diff(ago(count))).toBe(expected));

test('a deletion is dated two seconds ahead, a journal in the bin 30 days', () => {
  expect(getNowTimeStamp()).toBe(Math.floor(Date.now() / 1000) + 2);
  expect(get30DaysTimeStamp()).toBe(new Date(2024, 1, 14, 10).getTime() / 1000);
});

// Days count back from today's midnight: noon on the 14th is half a day before it, which leaves
// 30; 9:00 today is 9 hours after it, which rounds down to -1 and gives 31.
test.each([
  [new Date(2024, 0, 14, 12), 30],
  [new Date(2024, 0, 13, 12), 29],
  [new Date(2024, 0, 15, 9), 31],
])('an account deleted on %s can be restored for %d days', (deleted, days) =>
  expect(daysBetweenDates(deleted.toISOString())).toBe(days),
);

test.each([
  ['2023:07:04 18:05:09', new Date(2023, 6, 4, 18, 5, 9)],
  ['2023:07:04', undefined],
  ['0000:00:00 00:00:00', undefined],
  ['unknown', undefined],
])('a photo of "%s" was taken at %s', (exif, expected) => expect(getValidDate(exif)).toEqual(expected));

// 23 days are 3.28 weeks, told as 3. Up to an hour ahead still counts as now.
test.each([
  [5, 'Just now'],
  [45, '45 seconds ago'],
  [90, '1 minute ago'],
  [3 * 3600, '3 hours ago'],
  [23 * 86400, '3 weeks ago'],
  [65 * 86400, '2 months ago'],
  [400 * 86400, '1 year ago'],
  [-90, 'Just now'],
  [-2 * 86400, 'in 2 days'],
])('something from %i seconds ago is told as "%s"', (seconds, words) =>
  expect(timeAgo(new Date(Date.now() - seconds * 1000).toISOString())).toBe(words),
);

test('in Hebrew the number is said once', async () => {
  await setLanguage('he');
  const weeks = [1, 2, 3].map((count) => timeAgo(new Date(Date.now() - count * 7 * 86400_000).toISOString()));
  await setLanguage('en');
  expect(weeks).toEqual(['לפני שבוע', 'לפני שבועיים', 'לפני 3 שבועות']);
});

test('dates and ages have the digits of the texts beside them', async () => {
  await setLanguage('bn');
  const day = new Date(Date.now() - 3 * 86400_000).toISOString();
  const written = [timeAgo(day), dayOf(day)];
  await setLanguage('en');
  expect(written).toEqual(['3 দিন আগে', '12 জানু, 2024']);
});

// Below a week the app's own texts serve; 21 days is past that, so the date itself is given.
test.each([
  ['hmn', '2 teev dhau los', 'Dec 25, 2023'],
  ['yo', 'wakati 2 seyin', expect.any(String)],
])('where the system has no words for ages in "%s", the app has', async (language, hours, day) => {
  await setLanguage(language);
  const ages = [2, 21 * 24].map((count) => timeAgo(new Date(Date.now() - count * 3600_000).toISOString()));
  await setLanguage('en');
  expect(ages).toEqual([hours, day]);
});

// Phones have no words for ages at all.
test.each([
  ['en', '1 day ago', '3 days ago'],
  ['fr', 'il y a 1 jour', 'il y a 3 jours'],
  ['pl', '1 dzień temu', '3 dni temu'],
  ['ru', '1 дн. назад', '3 дн. назад'],
  ['ja', '1日前', '3日前'],
])('phones word ages in "%s", too', async (language, one, three) => {
  // A spread copies enumerable properties alone, and the standard makes those of `Intl`
  // non-enumerable, so `DateTimeFormat` is named by hand.
  vi.stubGlobal('Intl', { ...Intl, DateTimeFormat: Intl.DateTimeFormat, RelativeTimeFormat: undefined });
  await setLanguage(language);
  const ages = [1, 3].map((days) => timeAgo(new Date(Date.now() - days * 86400_000).toISOString()));
  vi.unstubAllGlobals();
  await setLanguage('en');
  expect(ages).toEqual([one, three]);
});

test('a page of the editor writes its day as the language does', async () => {
  const day = new Date(2026, 6, 14, 9, 20);
  expect(pageDate(day)).toMatch(/^Tue 14 Jul 2026 • 9:20\sam$/);
  await setLanguage('ja');
  const japanese = pageDate(day);
  await setLanguage('en');
  expect(japanese).toBe('2026年7月14日(火) • 9:20');
});
