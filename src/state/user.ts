import type { NarevoBlockedUser, NarevoStorybook, NarevoUserfollower } from '../../schema/types.ts';
import { applySetter, type SetAction, type Setters } from './setters.ts';
import { createStore, useStore } from './store.ts';

/** What the home screen loads about the signed-in user, all at once. */
export interface UserFigures {
  /** Live journals, newest first. */
  myStories: NarevoStorybook[];
  myStoriesCount: number;
  /** Who follows the user. */
  myFollowers: NarevoUserfollower[];
  /** Whom the user follows. */
  myFollowing: NarevoUserfollower[];
  /** Unread notifications. */
  notificationCount: number;
  blockedUsers: NarevoBlockedUser[];
  usersWhoBlockedMe: NarevoBlockedUser[];
  /** When the server was asked for all this, by the clock of this device. */
  readAt: number;
}

export interface UserState extends UserFigures {
  dailyReminder: boolean;
}

const initial: UserState = {
  myStories: [],
  myStoriesCount: 0,
  myFollowers: [],
  myFollowing: [],
  notificationCount: 0,
  blockedUsers: [],
  usersWhoBlockedMe: [],
  readAt: 0,
  dailyReminder: true,
};

const setters = {
  SET_DAILY_REMINDER: 'dailyReminder',
} as const satisfies Setters<UserState>;

export type UserAction = SetAction<UserState, typeof setters> | { type: 'DASHBOARD_UPDATES'; payload: UserFigures };

function reduce(state: UserState, action: UserAction): UserState {
  return action.type === 'DASHBOARD_UPDATES' ? { ...state, ...action.payload } : applySetter(state, action, setters);
}

/** The signed-in user's journals, followers, blocks and counts. */
export const UserContext = createStore(initial, reduce);
export const userReducer = UserContext.dispatch;
export const useUser = <Selected>(select: (state: UserState) => Selected) => useStore(UserContext, select);
