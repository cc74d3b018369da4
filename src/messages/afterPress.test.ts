/*
 * Checks the second try after a refused press, with the question to the person replaced by a mock.
 */
import { expect, test, vi } from 'vitest';

import { afterPress } from './afterPress.ts';

/**
 * `vi.mock` is moved above the imports, so the mock it uses must be hoisted too.
 */
const { alert } = vi.hoisted(() => ({ alert: vi.fn() }));
vi.mock('./questions.ts', () => ({ alert }));

const tooLate = () => Promise.reject(new DOMException('no press', 'NotAllowedError'));

test('what came too late after a press is done after another one, if the person wants it', async () => {
  const copy = vi.fn(() => Promise.resolve()).mockImplementationOnce(tooLate);
  alert.mockResolvedValueOnce(true);
  expect(await afterPress('a link', 'Copy', copy)).toBe(true);
  expect(copy).toHaveBeenCalledTimes(2);

  // Clearing resets the call count but keeps the resolving default.
  copy.mockClear().mockImplementationOnce(tooLate);
  alert.mockResolvedValueOnce(false);
  expect(await afterPress('a link', 'Copy', copy)).toBe(false);
  expect(copy).toHaveBeenCalledTimes(1);
});

test('a browser that refuses for good is told as a failure', async () => {
  alert.mockResolvedValueOnce(true);
  // The second refusal isn't caught, so it reaches the caller.
  await expect(afterPress('a link', 'Copy', tooLate)).rejects.toThrow('no press');
});
