import { expect, test } from 'vitest';
import { generateRandomPassword } from './password.ts';

test('passwords have the length asked for, use every kind of character and never repeat', () => {
  const passwords = Array.from({ length: 200 }, () => generateRandomPassword(12));
  expect(new Set(passwords).size).toBe(200);
  for (const password of passwords) expect(password).toMatch(/^[A-Za-z0-9!@#+=&*$%]{12}$/);
  for (const kind of [/[A-Z]/, /[a-z]/, /\d/, /[^\w]/]) expect(passwords.join('')).toMatch(kind);
});
