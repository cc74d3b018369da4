import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { getValidDate } from '../device/photoTags.ts';
import { setLanguage, Strings } from '../i18n/index.ts';
import { daysBetweenDates, get30DaysTimeStamp, get_time_diff, getNowTimeStamp, pageDate, timeAgo } from './dates.ts';

beforeEach(() => void vi.useFakeTimers({ now: new Date(2024, 0, 15, 10, 0, 0, 900) }));
afterEach(() => void vi.useRealTimers());

const minutes = (count: number) => new Date(Date.now() - count * 60_000);

test.each([
  [minutes, 0.5, Strings.justNow],
  [minutes, -10, Strings.justNow],
  [minutes, NaN, Strings.justNow],
  [minutes, 1, `1 ${Strings.minAgo}`],
  [minutes, 59, `59 ${Strings.minsAgo}`],
  [minutes, 61, `1 ${Strings.hourAgo}`],
  [minutes, 24 * 60 - 1, `23 ${Strings.hoursAgo}`],
  [minutes, 25 * 60, `1 ${Strings.dayAgo}`],
  [minutes, 49 * 60, `2 ${Strings.daysAgo}`],
])('%o ago: %d reads "%s"', (ago, count, expected) => expect(get_time_diff(ago(count))).toBe(expected));

test('a deletion is dated two seconds ahead, a journal in the bin 30 days', () => {
  expect(getNowTimeStamp()).toBe(Math.floor(Date.now() / 1000) + 2);
  expect(get30DaysTimeStamp()).toBe(new Date(2024, 1, 14, 10).getTime() / 1000);
});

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

test.each([
  [5, 'Just now'],
  [45, '45 seconds ago'],
  [90, '1 minute ago'],
  [3 * 3600, '3 hours ago'],
  [23 * 86400, '3 weeks ago'],
  [65 * 86400, '2 months ago'],
  [400 * 86400, '1 year ago'],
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

test('a language that the system does not know has ages in its own words, and dates in English', async () => {
  await setLanguage('hmn');
  const hours = `2 ${Strings.hoursAgo}`;
  const ages = [2, 21 * 24].map((count) => timeAgo(new Date(Date.now() - count * 3600_000).toISOString()));
  await setLanguage('en');
  expect(ages).toEqual([hours, 'Dec 25, 2023']);
});

test('a page of the editor writes its day as the language does', async () => {
  const day = new Date(2026, 6, 14, 9, 20);
  expect(pageDate(day)).toMatch(/^Tue 14 Jul 2026 • 9:20\sam$/);
  await setLanguage('ja');
  const japanese = pageDate(day);
  await setLanguage('en');
  expect(japanese).toBe('2026年7月14日(火) • 9:20');
});
