/*
 * Checks which logins count as phone numbers, and how notification texts are put together from an
 * actor and a subject.
 */
import { expect, test } from 'vitest';

import { NOTIFICATION_TEMPLATES } from './tables.ts';
import { PHONE_REGEX } from './text.ts';

test.each([
  ['+1 (555) 123-4567 x89', true],
  ['5551234567', true],
  ['555123456', false],
  ['555123456a', false],
  ['ann@example.org', false],
])('"%s" is a phone number: %s', (login, expected) => expect(PHONE_REGEX.test(login)).toBe(expected));

test('a notification names who did it, and the journal', () => {
  const actor = { fullName: 'Ann' };
  // The title takes the journal from `story`, while the moment's own title appears only in the
  // description.
  expect(NOTIFICATION_TEMPLATES.momentLike(actor, { title: 'Beach', story: 'Summer' })).toEqual({
    title: 'Ann,Summer',
    description: 'Ann liked a moment Beach in Summer',
    type: 'storybook',
    callToAction: 'like_moment',
  });
  // Called without a subject, which then defaults to an empty object.
  expect(NOTIFICATION_TEMPLATES.following(actor)).toMatchObject({
    title: 'Ann',
    description: 'Ann started following you.',
  });
});
