/*
 * Runs `validateAll` on one field and one rule at a time from tables of good and bad values, then
 * checks the order of messages and the pattern for invitations separately.
 */
import { expect, test } from 'vitest';
import { EMAIL_VALIDATION_REGEX, validateAll, type Rule } from './validation.ts';

const ok: Partial<Record<Rule, string[]>> = {
  required: ['a', ' a '],
  email: ['a.b@c.example', 'Ünal@c.example', '"a b"@c.example', 'a@[10.0.0.1]'],
  emailOrPhone: ['a@b.app', '(201) 555-0123', '+1 201.555.0123 x12'],
  wordsLimit2: ['Ann Lee', 'Ann '],
  maxLength35: ['', 'a'.repeat(35)],
  password: ['', 'a'],
  alphaNumeric: ['ann.lee_2', 'Ann-Lee'],
};
/**
 * `password` has no entry because its rule accepts everything.
 */
const faulty: Partial<Record<Rule, string[]>> = {
  required: ['', '   '],
  email: ['a..b@c.example', '.a@c.example', 'a@c', 'a b@c.example'],
  emailOrPhone: ['ann', '201555012', '12345678901234'],
  wordsLimit2: ['Ann', 'Ann-Lee Ray', 'Zoë Lee'],
  maxLength35: ['a'.repeat(36)],
  alphaNumeric: ['', 'ann lee', 'zoë', 'a@b'],
};
/**
 * Turns a table into pairs of rule and value, so that each value becomes a test with its own name.
 */
const each = (table: typeof ok) =>
  Object.entries(table).flatMap(([rule, values]) => values.map((value) => [rule as Rule, value] as const));

test.each(each(ok))('%s lets "%s" pass', (rule, value) => {
  expect(validateAll({ field: { value, rules: [rule] } })).toEqual({ isValid: true, errors: [] });
});
test.each(each(faulty))('%s refuses "%s"', (rule, value) => {
  expect(validateAll({ field: { value, rules: [rule] } }).isValid).toBe(false);
});

test('messages come in the order of fields and rules, and nothing counts as an empty text', () => {
  const name = { value: undefined, rules: ['required', 'alphaNumeric'] as const };
  const code = { value: ' ', rules: ['maxLength35', 'required'] as const };
  // `undefined` is judged as an empty text and breaks both rules of `name`; the single space is
  // short enough but empty once trimmed, so `code` adds one message.
  expect(validateAll({ name, code }).errors).toEqual(['Required', 'Use only letters, periods and dashes', 'Required']);
});

test.each([
  ['a@127.0.0.1:8080', true],
  ['a..b@c.com', false],
  ['ann@example.family', true],
])('an invitation to %s can be sent: %s', (typed, can) => {
  expect(EMAIL_VALIDATION_REGEX.test(typed)).toBe(can);
});
