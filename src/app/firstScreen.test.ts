import { expect, test } from 'vitest';
import { firstScreen } from './firstScreen.ts';

test.each([
  ['somebody signed in', { signedIn: true }, 'DashBoard'],
  ['somebody signed in who never saw the slides', { signedIn: true, introViewed: false }, 'DashBoard'],
  ['a newcomer', { introViewed: false }, 'Welcome'],
  ['a newcomer who has seen templates', { introViewed: false, knowsTemplates: true }, 'LandingPage'],
  ['a visitor who has seen the slides', {}, 'PreAuthScreen'],
  ['a visitor who has seen both', { knowsTemplates: true }, 'LandingPage'],
])('%s begins on the right page', (_, beginning, expected) => {
  expect(firstScreen({ signedIn: false, introViewed: true, knowsTemplates: false, ...beginning })).toBe(expected);
});
