/*
 * Pins down how the time left in a period is reckoned and worded, and how balances are ranked.
 * Fixed local times stand in for the clock, so the results don't depend on the day of the run.
 */
import { expect, test } from 'vitest';

import { setLanguage } from '../../i18n/index.ts';
import { calculateRemainingTime, ranked, wordRemaining, type Period } from './periods.ts';

test.each<[string, Period, string, string]>([
  ['the last half minute of a day', 'daily', '2027-01-06T23:59:30', '0h 0m'],
  ['half a minute later', 'daily', '2027-01-07T00:00:30', '23h 59m'],
  ['a Wednesday', 'weekly', '2027-01-06T10:00', '4d 14h 0m'],
  ['a Saturday', 'weekly', '2027-01-09T12:00', '1d 12h 0m'],
  ['a Sunday', 'weekly', '2027-01-10T12:00', '0d 12h 0m'],
  ['a Monday', 'weekly', '2027-01-11T00:00', '7d 0h 0m'],
  ['the end of a month', 'monthly', '2027-01-31T18:00', '0d 6h 0m'],
  ['its beginning', 'monthly', '2027-06-01T00:00', '30d 0h 0m'],
])('what is left on %s', (_, type, now, left) => {
  // Only weekly and monthly periods name days; a daily one has less than a day left or just 24
  // hours.
  expect(wordRemaining(calculateRemainingTime(type, new Date(now)), type !== 'daily')).toBe(left);
});

test('what is left is told in the language of the app', async () => {
  await setLanguage('de');
  // 43 hours are 1 day and 19 hours; without days the 24 hours are dropped, not added to the 19.
  const left = [true, false].map((showDays) => wordRemaining(43 * 3_600_000, showDays));
  // Set back before the check, so that a failure doesn't leave German to later tests.
  await setLanguage('en');
  expect(left).toEqual(['1 T. 19 Std. 0 Min.', '19 Std. 0 Min.']);
});

test('equal balances share a rank', () => {
  const entries = [30, 55, 10, 55, 30].map((balance, at) => ({ id: String(at), name: '', balance }));
  expect(ranked(entries).map(({ id, rank }) => `${id}:${rank}`)).toEqual(['1:1', '3:1', '0:2', '4:2', '2:3']);
});
