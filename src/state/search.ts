import { applySetter, type SetAction, type Setters } from './setters.ts';
import { createStore, useStore } from './store.ts';
import type { GuestJournal } from './story.ts';

export interface SearchState {
  searchType: 'Stories' | 'Users';
  /** The journal that a visitor composes; it is created on the server after the sign-up. */
  guestStories: GuestJournal | null;
  /** The cover picture that a visitor chose, as a file of the device. */
  imageData: string | null;
}

const initial: SearchState = { searchType: 'Stories', guestStories: null, imageData: null };

const setters = {
  SET_SEARCH_TYPE: 'searchType',
  SET_GUEST_STORIES: 'guestStories',
  SET_IMAGE_DATA: 'imageData',
} as const satisfies Setters<SearchState>;

export type SearchAction = SetAction<SearchState, typeof setters>;

const reduce = (state: SearchState, action: SearchAction) => applySetter(state, action, setters);

/** What the search looks for, and a visitor's journal. */
export const SearchContext = createStore(initial, reduce);
export const searchReducer = SearchContext.dispatch;
export const useSearch = <Selected>(select: (state: SearchState) => Selected) => useStore(SearchContext, select);
