import { afterEach, expect, test } from 'vitest';

import { RequestFailure } from '../cloud/request.ts';
import { setLanguage } from '../i18n/registry.ts';
import { wordFailure } from './failures.ts';

afterEach(() => setLanguage('en'));

test.each([
  ['no answer', new RequestFailure('offline', 'no answer'), 'You are offline Check your connection and try again.'],
  ['a refusal', new RequestFailure('notAllowed', 'you may not write this'), "You don't have permission to do this."],
  ['a name alone', 'tooMany', 'Too many attempts. Please try again later.'],
  ['a full browser', new DOMException('too much', 'QuotaExceededError'), 'There is no room left on this device.'],
  ['a code of a newer server', new RequestFailure('tooEarly' as 'gone', 'wait'), 'Please try again in a moment.'],
  ['a fault of the app', new TypeError('x is undefined'), 'Please try again in a moment.'],
])('%s', (_, error, says) => {
  const { title, text } = wordFailure(error);
  expect([title, text].join(' ')).toContain(says);
});

test('a file is called by its name, in the language of the person', async () => {
  await setLanguage('fr');
  const { title } = wordFailure(new RequestFailure('fileUnusable', 'no picture', { about: 'plage.heic' }));
  expect(title).toBe('«\u00a0plage.heic\u00a0» ne peut pas être utilisé');
});
