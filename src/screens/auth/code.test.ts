import { expect, test } from 'vitest';

import { codeIn, typedCode } from './code.ts';

test.each([
  ['123456', '123456'],
  [' 123 456\n', '123456'],
  ['123456 is your Narevo code. It is valid for 10 minutes.', '123456'],
  ['Code: 123-456.', '123456'],
  ['1234567', undefined],
  ['12345', undefined],
  ['+49 171 2345678', undefined],
])('%j holds the code %s', (text, code) => expect(codeIn(text)).toBe(code));

test.each([
  ['', '1', '1'],
  ['1', '12', '12'],
  ['12', '1', '1'],
  ['12', '12x', '12'],
  // Pasted behind what was already typed, and filled in by the system.
  ['12', '12654321', '654321'],
  ['12', '654321', '654321'],
  // After a wrong code the next digit begins a new one.
  ['123456', '1234567', '7'],
  ['123456', '12345', '12345'],
  ['123456', '123456654321', '654321'],
])('%j becomes %j: the field holds %j', (before, text, code) => expect(typedCode(text, before)).toBe(code));
