import { expect, test } from 'vitest';

import type { SignedInUser } from '../state/main.ts';
import type { NavigationIntent } from '../state/navigationIntent.ts';
import { destinationOf, intentOf, mayShow } from './destinations.ts';

const here = location.origin;
const person = { id: 'me' } as SignedInUser;
const child = { id: 'kid', acccountType: 'child' } as SignedInUser;

const intent = (parts: Partial<NavigationIntent>): NavigationIntent => ({
  deeplink: null,
  pushNote: null,
  sharedData: null,
  sharedMimeType: null,
  ...parts,
});

test.each([
  ['narevoShare://Hello%20there', { sharedData: 'Hello there', sharedMimeType: 'text' }],
  ['narevoshare://100% mine', { sharedData: '100% mine', sharedMimeType: 'text' }],
  ['duvozerez://sign-in?code=1', undefined],
  ['narevo://expo-sharing', undefined],
  ['narevo://journals/1', { deeplink: 'narevo://journals/1' }],
])('%s asks for %o', (address, expected) => expect(intentOf(address)).toEqual(expected));

const journal = { name: 'NewStoryDetailsContainer', params: { storyId: 'j1' } };

test.each([
  [`${here}/journals/j1`, journal, { visit: 'j1' }],
  ['narevo://journals/j1', journal, { visit: 'j1' }],
  [`${here}/storybook/j1/friend@example.com/Pvs`, journal, { visit: 'j1' }],
  [`${here}/l/abc?permission=edit_storybook`, { link: 'abc' }, { link: 'abc' }],
  [`${here}/people/p1`, { person: 'p1' }, 'later'],
  [`${here}/e-books`, { name: 'DashBoard', params: { screen: 'eBook' } }, 'later'],
  [`${here}/bin`, { name: 'TrashJournals' }, 'later'],
  [`${here}/journals/j1/friends`, { name: 'InviteFriends', params: { storyId: 'j1' } }, 'later'],
  [`${here}/sign-in`, undefined, { name: 'LoginScreen' }],
  // A page that lives on what another one hands over.
  [`${here}/moments`, undefined, undefined],
  [`${here}/`, undefined, undefined],
  [`${here}/no/such/page`, 'nowhere', 'nowhere'],
  ['https://elsewhere.example/journals/j1', undefined, undefined],
])('%s leads a person to %o and a visitor to %o', (deeplink, forPerson, forVisitor) => {
  expect(destinationOf(intent({ deeplink }), person)).toEqual(forPerson);
  expect(destinationOf(intent({ deeplink }), null)).toEqual(forVisitor);
});

test.each([
  [{ atype: 'storybook', targetTargetStorybookId: 'j1' }, journal],
  [{ atype: 'userprofile', targetUserId: 'p1' }, { person: 'p1' }],
  [
    { atype: 'chat', groupArn: 'g1' },
    { name: 'DashBoard', params: { screen: 'Chat', params: { groupArn: 'g1', fromNotification: true } } },
  ],
  [{ atype: 'something else' }, undefined],
])('a notification with %o leads to %o', (pushNote, expected) => {
  expect(destinationOf(intent({ pushNote }), person)).toEqual(expected);
  expect(destinationOf(intent({ pushNote }), null)).toBe('later');
});

test('children have no chat to be led to', () => {
  expect(destinationOf(intent({ pushNote: { atype: 'chat', groupArn: 'g1' } }), child)).toBeUndefined();
});

test.each([
  ['file:///cache/1-cat', 'image/jpeg', 'Image'],
  ['file:///cache/1-cat.JPEG', 'application/octet-stream', 'Image'],
  ['file:///cache/1-cat.mov', 'video/quicktime', 'Video'],
  ['https://example.com/cat.png', 'text/plain', 'text'],
  ['Hello', null, 'text'],
])('%s, shared as %s, becomes a moment of the kind %s', (sharedData, sharedMimeType, mimeType) => {
  const expected = { name: 'SelectJournal', params: { sharedData, mimeType } };
  expect(destinationOf(intent({ sharedData, sharedMimeType }), person)).toEqual(expected);
});

test.each([
  ['LoginScreen', undefined, false, true],
  ['DashBoard', undefined, true, false],
  ['WebViewComponent', undefined, true, true],
  ['NewStoryDetailsContainer', { storyId: 'j1' }, true, false],
  ['NewStoryDetailsContainer', { guestTemplate: true }, true, true],
  ['DeleteAccount', undefined, true, false],
  ['DeleteAccount', { Restore: true }, true, true],
] as const)('%s with %o shows to a person: %s, to a visitor: %s', (name, params, forPerson, forVisitor) =>
  expect([mayShow(name, params, true), mayShow(name, params, false)]).toEqual([forPerson, forVisitor]),
);

test.each([
  ['TeamsSettings', false],
  ['TeamsContainer', true],
  ['DeleteAccount', false],
  ['MfaAuth', false],
  ['TrashJournals', true],
] as const)('whoever looks after a child sees to its account and team: it opens %s: %s', (name, may) =>
  expect(mayShow(name, undefined, true, true)).toBe(may),
);
