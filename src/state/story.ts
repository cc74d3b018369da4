import type { NarevoStorybook, NarevoUserEbook } from '../../schema/types.ts';
import type { ShownMoment } from '../graphql/records.ts';
import { applySetter, type SetAction, type Setters } from './setters.ts';
import { createStore, useStore } from './store.ts';

/** The journal that is open. */
export type OpenJournal = Omit<NarevoStorybook, 'narevoMoments'> & {
  /** Read by a visitor who isn't signed in. */
  isGuestUser?: boolean;
  /** Changed by that visitor, on this device only. */
  editedGuestTemplate?: boolean;
};

/** A template in the hands of a visitor: this device holds all of it until they have signed up. */
export type GuestJournal = OpenJournal & {
  id: string;
  moments: readonly ShownMoment[];
  /** The new cover, as a list of at most one. It is kept under its name, by which `waiting` shows it. */
  files?: readonly { path: string; objectName: string }[];
  waiting?: string;
};

export interface StoryState {
  /** The greeting for a newly verified account is open. */
  welcomeBanner: boolean;
  /** The e-book that is being made or was made last. */
  currentEbook: NarevoUserEbook | null;
  processing: boolean;
  /** The journal whose e-book has just become ready. */
  ebookReady: string | false;
  loginModal: boolean;
  signupModal: boolean;
  /** The sheet that copies the open journal to a team, or moves it there. */
  copyModal: boolean;
}

const initial: StoryState = {
  welcomeBanner: false,
  currentEbook: null,
  processing: false,
  ebookReady: false,
  loginModal: false,
  signupModal: false,
  copyModal: false,
};

const setters = {
  WELCOME_BANNER: 'welcomeBanner',
  CURRENT_EBOOK: 'currentEbook',
  EBOOK_PROCESSING: 'processing',
  SET_LOGIN_MODAL: 'loginModal',
  SET_COPY_MODAL: 'copyModal',
} as const satisfies Setters<StoryState>;

export type StoryAction =
  | SetAction<StoryState, typeof setters>
  | {
      type: 'SET_INITIAL_CURRENT_EBOOK';
      payload: Pick<StoryState, 'processing' | 'currentEbook'> & { status?: string };
    }
  /** Shows the e-book of the journal `status` as ready; without it the notice goes. */
  | { type: 'EBOOK_READY'; status?: string }
  | { type: 'UPDATE'; payload: Partial<StoryState> };

function reduce(state: StoryState, action: StoryAction): StoryState {
  switch (action.type) {
    case 'SET_INITIAL_CURRENT_EBOOK': {
      const { processing, currentEbook, status } = action.payload;
      return { ...state, processing, currentEbook, ebookReady: status ?? false };
    }
    case 'EBOOK_READY':
      return { ...state, ebookReady: action.status ?? false };
    case 'UPDATE':
      return { ...state, ...action.payload };
    default:
      return applySetter(state, action, setters);
  }
}

/** What is shown around the journals: sheets, and news of their books. */
export const StoryContext = createStore(initial, reduce);
export const storyReducer = StoryContext.dispatch;
export const useStory = <Selected>(select: (state: StoryState) => Selected) => useStore(StoryContext, select);

export const updateStoryStateValues = (values: Partial<StoryState>) =>
  storyReducer({ type: 'UPDATE', payload: values });
