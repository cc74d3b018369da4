import { beforeEach, expect, test, vi } from 'vitest';

import { sessionToken } from '../device/sessionToken';
import { toasts } from '../messages/toast.ts';
import { kept } from '../state/kept.ts';
import { MainContext, mainReducer, type CurrentUserRecord } from '../state/main.ts';
import { NavigationIntentContext, setStNavigation } from '../state/navigationIntent.ts';
import { StoryContext, storyReducer } from '../state/story.ts';
import {
  enterSession,
  findSession,
  forgetPerson,
  openSession,
  refreshSession,
  registerAgain,
  registerDevice,
} from './session.ts';

const server = vi.hoisted(() => ({ says: (): Promise<unknown> => Promise.resolve(null) }));
const registered = vi.hoisted(() => vi.fn(() => Promise.resolve({ success: true, data: { id: 'this one' } })));
vi.mock('../api/users.ts', () => ({ _getCurrentUser: () => server.says(), saveNarevoMobileDevice: registered }));
vi.mock('../device/push', () => ({ pushToken: () => Promise.resolve('token') }));
vi.mock('../cloud/client.ts', () => ({
  openClient: (person: string) => Promise.resolve({ person }),
  clearClient: () => Promise.resolve(),
}));

const person = (id: string) => ({ auth: { username: id }, dynamoUser: { id } }) as CurrentUserRecord;
const here = () => [MainContext.get().awsUser?.id, MainContext.get().appoloClient];

beforeEach(async () => {
  toasts.reset();
  localStorage.clear();
  await kept.currentUser.set(person('ann'));
  await openSession();
});

test('the device opens for whoever used it last', () => {
  expect(here()).toEqual(['ann', { person: 'ann' }]);
});

test('an app that was deleted and installed again knows nobody, whatever the phone has kept of their session', async () => {
  const setToken = vi.spyOn(sessionToken, 'set');
  await openSession();
  expect(setToken).not.toHaveBeenCalled();
  localStorage.clear();
  await openSession();
  expect(setToken).toHaveBeenCalledWith(null);
});

test('an answer that is older than what somebody has changed since takes nothing back', async () => {
  const named = (fullName: string, _version: number) => ({
    ...person('ann'),
    dynamoUser: { id: 'ann', fullName, _version } as CurrentUserRecord['dynamoUser'],
  });
  let answer = (_: unknown) => {};
  server.says = () => new Promise((resolve) => (answer = resolve));
  const asked = refreshSession();
  mainReducer({ type: 'SET_AWS_USER', awsUser: named('Ann Lee', 2).dynamoUser });
  answer(named('Ann', 1));
  await asked;
  expect(MainContext.get().awsUser?.fullName).toBe('Ann Lee');
  expect((await kept.currentUser.get())?.dynamoUser.fullName).toBe('Ann Lee');
});

test('without an answer everything stays as it is', async () => {
  server.says = () => Promise.reject(new Error('no network'));
  expect(await refreshSession()).toBe('unknown');
  expect(here()).toEqual(['ann', { person: 'ann' }]);
});

test('a server that cannot say who is here is asked again', async () => {
  vi.useFakeTimers();
  localStorage.clear();
  MainContext.reset();
  let times = 0;
  server.says = () => (++times < 3 ? Promise.reject(new Error('busy')) : Promise.resolve(person('bea')));
  const found = findSession();
  await vi.runAllTimersAsync();
  await found;
  vi.useRealTimers();
  expect(here()).toEqual(['bea', { person: 'bea' }]);
  expect(times).toBe(3);
});

test.each([
  ['the session is over', null, [undefined, { person: '' }]],
  ['somebody else is signed in', person('bea'), ['bea', { person: 'bea' }]],
])('once %s, only settings of the device and unsent work stay', async (_, current, expected) => {
  const staying = { introViewed: 'true', phoneCountry: 'PT', mutationQueue: '[{}]' };
  for (const [name, value] of Object.entries({ ...staying, inviteLink: 'x', gridValue: 'true' }))
    localStorage.setItem(name, value);
  storyReducer({ type: 'CURRENT_EBOOK', currentEbook: { id: 'secret' } });
  setStNavigation({ pushNote: { atype: 'storybook' } });

  server.says = () => Promise.resolve(current);
  await refreshSession();
  expect(here()).toEqual(expected);
  expect(toasts.get()?.text2).toBe(current ? undefined : 'Please log in again for security reasons.');
  expect(StoryContext.get().currentEbook).toBeNull();
  expect(NavigationIntentContext.get().pushNote).toBeNull();
  const left = Object.fromEntries(Object.entries(localStorage).filter(([name]) => name !== 'CurrentUser'));
  expect(left).toEqual(staying);
});

test('whoever is signing out is not told to log in again', async () => {
  server.says = () => Promise.resolve(null);
  const leaving = forgetPerson();
  expect(await refreshSession()).toBe('signedOut');
  await leaving;
  expect(toasts.get()).toBeNull();
});

test('whoever has signed out stays out, however late an answer from before comes', async () => {
  let answer = (_: unknown) => {};
  server.says = () => new Promise((resolve) => (answer = resolve));
  const asked = refreshSession();
  await forgetPerson();
  answer(person('ann'));
  expect(await asked).toBe('signedOut');
  expect(here()).toEqual([undefined, { person: '' }]);
  expect(await kept.currentUser.get()).toBeNull();
});

test('a sign-in is not judged by an answer from before it', async () => {
  localStorage.clear();
  MainContext.reset();
  let answer = (_: unknown) => {};
  server.says = () => new Promise((resolve) => (answer = resolve));
  const before = refreshSession();
  const after = enterSession();
  server.says = () => Promise.resolve(person('bea'));
  answer(null);
  expect(await before).toBe('signedOut');
  expect(await after).toBe('signedIn');
});

test('a phone registers once, and again when a new password has ended the messages to all', async () => {
  await registerDevice();
  await registerDevice();
  expect(registered).toHaveBeenCalledTimes(1);
  await registerAgain();
  expect(registered).toHaveBeenCalledTimes(2);
  expect(await kept.pushDevice.get()).toBe('this one');
});
