import { expect, test } from 'vitest';

import { linking } from '../app/linking.ts';
import { addressOf, keptOf, placeOf } from './addresses.ts';
import { routes, type RouteName } from './routes.ts';

test('every address leads to one page only', () => {
  const shared = new Set(['/settings', '/chat']);
  const names = (Object.keys(routes) as RouteName[]).filter((name) => !shared.has(routes[name].address));
  for (const name of names) expect(placeOf(routes[name].address.replace(/:\w+/, 'x'))?.name).toBe(name);
});

test.each([
  ['NewStoryDetailsContainer', { storyId: 'a/b' }, '/journals/a%2Fb'],
  ['NewStoryDetailsContainer', { storyObject: { id: 'j1', name: 'Secret' }, link: 'x' }, '/journals/j1'],
  ['ProfileView', { narevoUser: { id: 'p1' } }, '/people/p1'],
  ['ProfileView', {}, '/people'],
] as const)('%s with %o has the address %s', (name, params, address) => expect(addressOf(name, params)).toBe(address));

test('of an open page only what finds it again is written down', () => {
  const params = { storyObject: { id: 'j1', name: 'Secret' }, link: 'x' };
  expect(keptOf({ name: 'NewStoryDetailsContainer', params })).toEqual({
    name: 'NewStoryDetailsContainer',
    params: { storyId: 'j1' },
  });
  expect(keptOf({ name: 'NewPassword', params: { emailOrPhone: 'ann@example.com', code: '123456' } }).params).toEqual({
    emailOrPhone: 'ann@example.com',
  });
});

test.each([
  [
    'an open tab',
    { name: 'DashBoard', state: { index: 1, routes: [{ name: 'HomeNavigator' }, { name: 'Settings' }] } },
    '/settings',
  ],
  ['a tab that is still to be opened', { name: 'DashBoard', params: { screen: 'eBook' } }, '/e-books'],
  ['home', { name: 'DashBoard' }, '/'],
])('the address of %s', (_, route, address) => expect(linking.getPathFromState?.({ routes: [route] })).toBe(address));
