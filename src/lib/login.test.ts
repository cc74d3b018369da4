/*
 * Checks the two patterns that tell what somebody types into the sign-in field, then `loginOf`,
 * which uses both to bring it into one form. The cases for the patterns hold the raw text against
 * them, spaces included, while `loginOf` trims first.
 */
import { expect, test } from 'vitest';
import { growth } from './testing/growth.ts';
import { EMAIL_PATTERN, isPhoneText, loginOf } from './login.ts';

test.each([
  ['anna@example.com', true],
  ['ANNA.B@Example.Co.Uk', true],
  ['anna@example.com.', true],
  ['jürgen@bücher.example', true],
  ['"anna\\ b"@example.com', true],
  ['"anna b"@example.com', false],
  ['anna@example', false],
  ['anna@example.c0', false],
  ['anna@example.com..', false],
  ['anna..b@example.com', false],
  ['.anna@example.com', false],
  [' anna@example.com', false],
  ['anna@example.com ', false],
  ['anna@-example.com', false],
  ['anna', false],
  ['', false],
])('%j as an e-mail address: %s', (text, is) => expect(EMAIL_PATTERN.test(text)).toBe(is));

test('the longest address that can exist is judged at once', () => {
  // The closing digit can't end a domain, so a text within the length limit is refused only after
  // its dots have been tried as the last one.
  const judge = (host: string) => EMAIL_PATTERN.test(`a@${host}1`);
  // Each dot is looked for once from each letter, and not more often.
  expect(growth(judge, 'a.', 250)).toBeLessThan(30);
});

test.each([
  ['2025550123', true],
  ['+49 171 234 56 78', true],
  ['+', true],
  ['', false],
  [' ', false],
  ['202-555-0123', false],
  ['2025550123a', false],
])('%j as the start of a phone number: %s', (text, is) => expect(isPhoneText(text)).toBe(is));

// The zero dialled at home is dropped: "0171 2345678" with "+49" gives "+491712345678". A calling
// code that was typed wins over the given one. Brackets or hyphens make a text no phone number,
// and without "@" it is no address either.
test.each([
  [' Anna@Example.com ', '', 'anna@example.com'],
  ['anna@example.com', '+49', 'anna@example.com'],
  ['(202) 555-0123', '+1', undefined],
  ['202 555 0123', '+1', '+12025550123'],
  ['0171 2345678', '+49', '+491712345678'],
  ['171 2345678', '+49', '+491712345678'],
  ['+49 0171 2345678', '+1', '+491712345678'],
  ['2025550123', '', undefined],
  ['202 555', '+1', undefined],
  ['+', '+1', undefined],
  ['anna', '', undefined],
])('%j with the calling code %j signs in as %s', (text, callingCode, login) =>
  expect(loginOf(text, callingCode)).toBe(login),
);
