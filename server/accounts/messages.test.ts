import { expect, test } from 'vitest';

import { codeMessage } from './messages.ts';

test.each([
  ['fr', 'est votre code Narevo'],
  ['NAREVOLANGUAGE-FR', 'est votre code Narevo'],
  ['en-us', 'is your Narevo code'],
  ['unknown', 'is your Narevo code'],
])('a code for an account in "%s" is told in its language', (language, words) => {
  expect(codeMessage('ann@example.org', '123456', language)).toMatchObject({
    subject: 'Narevo: 123456',
    body: expect.stringContaining(`123456 ${words}`) as string,
  });
});
