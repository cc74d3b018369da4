import { expect, test } from 'vitest';

import type { AccountStatus, Reason } from '../../cloud/accounts.ts';
import { fillText, Strings } from '../../i18n/index.ts';
import { adviceOn, type Situation } from './refusals.ts';

const exists = { userExists: true, isCognitoUser: true, deleted: false };
const day = 24 * 60 * 60 * 1000;
const tenDaysAgo = new Date(new Date().setHours(0, 0, 0, 0) - 10 * day).toISOString();

const cases: [reason: Reason, situation: Situation, says: string, next: string | undefined, status?: AccountStatus][] =
  [
    ['wrongPassword', { doing: 'login', login: 'ann@example.com' }, 'Do you want to reset your password?', 'reset'],
    ['wrongPassword', { doing: 'login', login: 'Tom@kids.narevo.invalid' }, 'ask your parent', undefined],
    ['wrongPassword', { doing: 'password' }, 'The current password is not right.', undefined],
    ['locked', { doing: 'login' }, '15 minutes', 'reset'],
    ['locked', { doing: 'password' }, '15 minutes', undefined],
    ['unknown', { doing: 'forgot' }, 'Do you want to create an account?', 'signUp'],
    ['exists', { doing: 'signup' }, 'Please log in with these details', 'logIn'],
    [
      'deleted',
      { doing: 'login' },
      'within the next 20 days',
      'restore',
      { ...exists, deleted: true, deletedAccountAt: tenDaysAgo },
    ],
    [
      'socialOnly',
      { doing: 'signup' },
      'Account Linked with Apple ID.',
      'provider',
      { ...exists, platform: 'SignInWithApple' },
    ],
    ['newPasswordNeeded', { doing: 'login' }, '', 'newPassword'],
    ['newPasswordNeeded', { doing: 'password' }, 'choose another password', undefined],
    ['codeWrong', { doing: 'password' }, 'This code is incorrect.', 'otherCode'],
    ['offline', { doing: 'signup', provider: 'google' }, 'Internet is required to sign up with Google.', undefined],
    ['offline', { doing: 'login' }, 'Internet is required to log in.', undefined],
    ['notOffered', { doing: 'login', provider: 'facebook' }, 'Facebook is not available here', undefined],
  ];

test.each(cases)('%s during %o: "%s", and then %s', (reason, situation, says, next, status) => {
  const advice = adviceOn({ reason, ...(status && { status }) }, situation)!;
  const words = [advice.title, advice.text].map((key) => (key ? fillText(Strings[key], advice.fill ?? {}) : ''));
  expect(words.join(' ')).toContain(says);
  expect(advice.next).toBe(next);
});

test('whoever turned back themselves is told nothing', () =>
  expect(adviceOn({ reason: 'cancelled' }, { doing: 'login', provider: 'google' })).toBeUndefined());
