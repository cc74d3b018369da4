import { expect, test, vi } from 'vitest';

import { pickCountry } from '../../api/phone.ts';
import { COUNTRIES, loginIn, problemOf, typing, withEnding } from './typedLogin.ts';

let region: string | undefined = 'DE';
vi.mock('../../device/language', () => ({ deviceRegion: () => region }));

test.each([
  ['ann@example.com', undefined, 'DE', undefined],
  ['0171', undefined, 'DE', 'DE'],
  ['0171', 'FR', 'DE', 'FR'],
  ['0171a', 'FR', 'DE', undefined],
  // No telephones there, or no country known at all.
  ['0171', undefined, 'AQ', 'US'],
  ['+', undefined, undefined, 'US'],
] as const)('%j after %s on a device from %s has the calling code of %s', (text, before, from, country) => {
  region = from;
  expect(typing(text, before).country).toBe(country);
  region = 'DE';
});

test.each([
  ['', undefined, undefined, undefined],
  [' Ann@Example.com ', 'ann@example.com', undefined, undefined],
  ['ann@', undefined, 'enterValidEmail', 'enterValidEmail'],
  ['0171 2345678', '+491712345678', undefined, 'enterValidEmail'],
  ['+1 202 555 0123', '+12025550123', undefined, 'enterValidEmail'],
  ['017', undefined, 'enterValidPhone', 'enterValidEmail'],
] as const)(
  '%j signs in as %s; wrong with it: %s, or %s where only e-mail will do',
  (text, login, problem, asEmail) => {
    const typed = typing(text);
    expect(loginIn(typed)).toBe(login);
    expect(problemOf(typed)).toBe(problem);
    expect(problemOf(typed, true)).toBe(asEmail);
  },
);

test.each([
  [' Leo7 ', 'leo7@kids.narevo.invalid'],
  ['ann@', undefined],
  ['Ann@example.com', 'ann@example.com'],
  ['0171 2345678', '+491712345678'],
  ['4711', '4711@kids.narevo.invalid'],
])('%j signs in as %s where children do, too', (text, login) => {
  expect(loginIn(withEnding(typing(text)))).toBe(login);
});

test('every country on offer has a calling code', () => {
  expect(COUNTRIES.length).toBeGreaterThan(200);
  expect(COUNTRIES).not.toContain('AQ');
});

test('a number that is typed anew keeps the country that was picked, also after the next start', async () => {
  pickCountry('FR');
  expect(typing('').country).toBeUndefined();
  expect(typing('0171').country).toBe('FR');
  vi.resetModules();
  const later = await import('./typedLogin.ts');
  await vi.waitFor(() => expect(later.typing('0171').country).toBe('FR'));
});
