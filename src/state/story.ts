import type { NarevoComment, NarevoGroups, NarevoStorybook, NarevoTeam, NarevoUserEbook } from '../../schema/types.ts';
import type { PermissionEnum } from '../graphql/enums.ts';
import type { ShownMoment } from '../graphql/records.ts';
import type { JournalVisibility } from '../lib/constants.ts';
import { applySetter, type SetAction, type Setters } from './setters.ts';
import { createStore, useStore } from './store.ts';

/** The journal that is open. Its moments stand in the moment store. */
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

/** A modal or sheet that is shown while `visible` is true; its name stays while it closes. */
interface Shown<Name extends string> {
  name: Name | null;
  visible: boolean;
}

export type JournalSheet = Shown<
  'copyJournal' | 'ebook' | 'makePrivate' | 'more' | 'report' | 'sort' | 'state' | 'subGroup'
>;

export interface StoryState {
  stories: NarevoStorybook[];
  /** The greeting for a newly verified account is open. */
  welcomeBanner: boolean;
  /** The e-book that is being made or was made last. */
  currentEbook: NarevoUserEbook | null;
  processing: boolean;
  /** The journal whose e-book has just become ready. */
  ebookReady: string | false;
  /** The open journal has changed, so its e-book has to be made again. */
  ebook: boolean;
  /** The file of a moment that is being uploaded. */
  mediaProgress: { path: string; type: string } | null;
  activeStory: OpenJournal | null;
  comments: NarevoComment[];
  rights: { contributor: boolean; editor: boolean; reader: boolean };
  /** What the link through which the journal was opened lets its holder do. */
  storyPermission: PermissionEnum | null;
  loginModal: boolean;
  signupModal: boolean;
  /** Who can see the open journal; empty once it has been left. */
  storyAState: JournalVisibility | '' | null;
  /** The open journal has been loaded, so that its moments can be put in order. */
  storyOrder: boolean;
  actionSheet: JournalSheet;
  storyLoader: boolean;
  /** A new number has the journal lists loaded again. */
  storyRefresh: number | null;
  deleteStoryLoader: boolean;
  selectedTeam: NarevoTeam | null;
  selectedGroup: NarevoGroups | null;
  arrangeMomentLoader: boolean;
  /** A new number has the user's public journals counted again. */
  refreshPublicStoryCount: number | null;
  /** How many moments of a running batch have their new background. */
  updatedMomentsBackgrounds: number;
  updatingMoments: boolean;
}

const initial: StoryState = {
  stories: [],
  welcomeBanner: false,
  currentEbook: null,
  processing: false,
  ebookReady: false,
  ebook: false,
  mediaProgress: null,
  activeStory: null,
  comments: [],
  rights: { contributor: false, editor: false, reader: false },
  storyPermission: null,
  loginModal: false,
  signupModal: false,
  storyAState: null,
  storyOrder: false,
  actionSheet: { name: null, visible: false },
  storyLoader: false,
  storyRefresh: null,
  deleteStoryLoader: false,
  selectedTeam: null,
  selectedGroup: null,
  arrangeMomentLoader: false,
  refreshPublicStoryCount: null,
  updatedMomentsBackgrounds: 0,
  updatingMoments: false,
};

const setters = {
  SET_LIST: 'stories',
  SET_ACTIVE_STORY: 'activeStory',
  WELCOME_BANNER: 'welcomeBanner',
  CURRENT_EBOOK: 'currentEbook',
  EBOOK_PROCESSING: 'processing',
  EBOOK_API: 'ebook',
  MEDIA_PROGRESS: 'mediaProgress',
  SET_MOMENT_COMMENT: 'comments',
  SET_STORY_RIGHTS: 'rights',
  SET_STORY_PERMISSION: 'storyPermission',
  SET_LOGIN_MODAL: 'loginModal',
  SET_SIGNUP_MODAL: 'signupModal',
  SET_STORY_STATE: 'storyAState',
  SET_STORY_ORDER: 'storyOrder',
  SET_ACTION_SHEET: 'actionSheet',
  SET_STORY_LOADER: 'storyLoader',
  SET_STORY_REFRESH: 'storyRefresh',
  SET_DELETE_LOADER: 'deleteStoryLoader',
  SET_SELECTED_TEAM: 'selectedTeam',
  SET_SELECTED_GROUP: 'selectedGroup',
  REFRESH_PUBLIC_STORY_COUNT: 'refreshPublicStoryCount',
  SET_UPDATED_MOMENTS_BACKGROUNDS: 'updatedMomentsBackgrounds',
  SET_UPDATING_MOMENTS: 'updatingMoments',
} as const satisfies Setters<StoryState>;

export type StoryAction =
  | SetAction<StoryState, typeof setters>
  | {
      type: 'SET_INITIAL_CURRENT_EBOOK';
      payload: Pick<StoryState, 'processing' | 'currentEbook'> & { status?: string };
    }
  /** Shows the e-book of the journal `status` as ready; without it the notice goes. */
  | { type: 'EBOOK_READY'; status?: string }
  | { type: 'RESET_STORY' }
  | { type: 'UPDATE'; payload: Partial<StoryState> };

function reduce(state: StoryState, action: StoryAction): StoryState {
  switch (action.type) {
    case 'SET_INITIAL_CURRENT_EBOOK': {
      const { processing, currentEbook, status } = action.payload;
      return { ...state, processing, currentEbook, ebookReady: status ?? false };
    }
    case 'EBOOK_READY':
      return { ...state, ebookReady: action.status ?? false };
    case 'RESET_STORY':
      return { ...state, storyAState: '', activeStory: {}, selectedTeam: null, selectedGroup: null };
    case 'UPDATE':
      return { ...state, ...action.payload };
    default:
      return applySetter(state, action, setters);
  }
}

/** The user's journals, the open one, and what is shown around it. */
export const StoryContext = createStore(initial, reduce);
export const storyReducer = StoryContext.dispatch;
export const useStory = <Selected>(select: (state: StoryState) => Selected) => useStore(StoryContext, select);

export const updateStoryStateValues = (values: Partial<StoryState>) =>
  storyReducer({ type: 'UPDATE', payload: values });
