import { expect, test } from 'vitest';
import { firstScreen } from './firstScreen.ts';

test.each([
  ['somebody signed in', { signedIn: true }, 'DashBoard'],
  ['somebody signed in who never saw the slides', { signedIn: true, introViewed: null }, 'DashBoard'],
  ['a newcomer', { introViewed: null }, 'Welcome'],
  ['a newcomer who has seen templates', { introViewed: null, guestTemplates: '[]' }, 'LandingPage'],
  ['a visitor who has seen the slides', {}, 'PreAuthScreen'],
  ['a visitor who has seen both', { guestTemplates: '[{}]' }, 'LandingPage'],
  ['a device that remembers something else', { introViewed: 'TRUE' }, 'Welcome'],
])('%s begins on the right page', (_, beginning, expected) => {
  expect(firstScreen({ signedIn: false, introViewed: 'true', guestTemplates: null, ...beginning })).toBe(expected);
});
