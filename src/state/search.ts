import { applySetter, type SetAction, type Setters } from './setters.ts';
import { createStore, useStore } from './store.ts';
import type { GuestJournal } from './story.ts';

export interface SearchState {
  /** The journal that a visitor composes; it is created on the server after the sign-up. */
  guestStories: GuestJournal | null;
}

const initial: SearchState = { guestStories: null };

const setters = {
  SET_GUEST_STORIES: 'guestStories',
} as const satisfies Setters<SearchState>;

export type SearchAction = SetAction<SearchState, typeof setters>;

const reduce = (state: SearchState, action: SearchAction) => applySetter(state, action, setters);

/** A visitor's journal. */
export const SearchContext = createStore(initial, reduce);
export const searchReducer = SearchContext.dispatch;
export const useSearch = <Selected>(select: (state: SearchState) => Selected) => useStore(SearchContext, select);
