import { expect, test, vi } from 'vitest';

import { Strings } from '../../i18n/index.ts';
import { alert } from '../../messages/questions.ts';
import { explain } from './explain.ts';
import { typing } from './typedLogin.ts';

vi.mock('../../messages/questions.ts', () => ({ alert: vi.fn(() => Promise.resolve()) }));
vi.mock('../../components/header/BackButton.tsx', () => ({ goBack: vi.fn() }));
vi.mock('./entering.ts', () => ({}));
vi.mock('../../device/language', () => ({ deviceRegion: () => 'DE', deviceLanguage: () => 'en' }));

test.each([
  ['anna.b', 'wrongPasswordChild'],
  ['4711', 'wrongPasswordChild'],
  ['anna.b@kids.narevo.invalid', 'wrongPasswordChild'],
  ['ann@example.com', 'wantToResetPassword'],
] as const)('whoever signs in as %s with a wrong password reads "%s"', async (typed, text) => {
  await explain({ ok: false, reason: 'wrongPassword' }, { doing: 'login' }, { login: typing(typed) });
  expect(alert).toHaveBeenLastCalledWith(expect.objectContaining({ message: Strings[text] }));
});
