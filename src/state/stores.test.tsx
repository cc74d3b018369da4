/*
 * Checks the stores from outside: what makes a component redraw, what an action does to the story
 * state, what a sign-out leaves, and how one intent follows another. The tests dispatch to the
 * real module-wide stores and read them back with get, hence the reset before each.
 */
import { act, render } from '@testing-library/react';
import { beforeEach, expect, test } from 'vitest';

import { MainContext, mainReducer, useMain } from './main.ts';
import { NavigationIntentContext, setStNavigation } from './navigationIntent.ts';
import { resetStores } from './resetStores.ts';
import { StoryContext, storyReducer, updateStoryStateValues, type StoryAction } from './story.ts';
import { TeamsContext, teamsReducer } from './teams.ts';

beforeEach(resetStores);

test('a component redraws for what it selects and for nothing else', () => {
  let draws = 0;
  function Name() {
    draws += 1;
    // The selector builds a new object on every read. useStore compares its entries and hands back
    // the previous object when they are equal, otherwise each read would look like a change.
    const { id, fullName } = useMain(({ awsUser }) => ({ id: awsUser?.id, fullName: awsUser?.fullName }));
    return `${id} ${fullName}`;
  }
  const { container } = render(<Name />);
  act(() => mainReducer({ type: 'SET_AWS_USER', awsUser: { id: 'u1', fullName: 'Ada' } }));
  expect(container.textContent).toBe('u1 Ada');
  const before = draws;
  act(() => mainReducer({ type: 'SET_REWARD_BALANCE', payload: 7 }));
  // awsUser is a new object here, but id and fullName are the same, so the selected part counts as
  // unchanged.
  act(() => mainReducer({ type: 'SET_AWS_USER', awsUser: { id: 'u1', fullName: 'Ada', aboutMe: 'new' } }));
  expect(draws).toBe(before);
});

test.each<[string, StoryAction, Partial<ReturnType<typeof StoryContext.get>>]>([
  ['fills the field that it names', { type: 'SET_LOGIN_MODAL', loginModal: true }, { loginModal: true }],
  [
    'takes the e-book with its journal',
    { type: 'SET_INITIAL_CURRENT_EBOOK', payload: { processing: false, currentEbook: { id: 'e' }, status: 'j' } },
    { processing: false, currentEbook: { id: 'e' }, ebookReady: 'j' },
  ],
  ['without a journal no e-book is ready', { type: 'EBOOK_READY' }, { ebookReady: false }],
])('journals: %s', (_, action, changes) => {
  // Starts from values that differ from the expected ones, so that a field left untouched shows
  // up: ebookReady has to go from a to false when EBOOK_READY carries no status.
  updateStoryStateValues({ ebookReady: 'a', processing: true });
  const before = StoryContext.get();
  storyReducer(action);
  expect(StoryContext.get()).toEqual({ ...before, ...changes });
});

test('signing out leaves nothing of the person, but the network', () => {
  // Set before the sign-out to show that the main store keeps this one value while awsUser goes
  // back to null.
  mainReducer({ type: 'SET_NET_STATE', payload: true });
  mainReducer({ type: 'SET_AWS_USER', awsUser: { id: 'u1' } });
  storyReducer({ type: 'CURRENT_EBOOK', currentEbook: { id: 'a' } });
  teamsReducer({ type: 'SET_TEAMS', payload: 't' });
  setStNavigation({ deeplink: 'https://narevo.test/storybook/a' });
  resetStores();
  expect(MainContext.get()).toMatchObject({ netState: true, awsUser: null });
  expect(StoryContext.get().currentEbook).toBeNull();
  expect(TeamsContext.get().teamSettings).toBeNull();
  expect(NavigationIntentContext.get().deeplink).toBeNull();
});

test('an intent replaces the one before', () => {
  setStNavigation({ deeplink: 'https://narevo.test/storybook/a' });
  // Names no deeplink, so the one from the first intent must turn null: each intent is laid over
  // an empty one, not over the last.
  setStNavigation({ sharedData: 'Hello', sharedMimeType: 'text' });
  expect(NavigationIntentContext.get()).toEqual({
    deeplink: null,
    pushNote: null,
    sharedData: 'Hello',
    sharedMimeType: 'text',
  });
});
