import type { ApolloClient } from '@apollo/client';

import type { NarevoUser } from '../../schema/types.ts';
import { windowSize } from '../device/window.ts';
import { applySetter, type SetAction, type Setters } from './setters.ts';
import { createStore, useStore } from './store.ts';

/** Who the account service says is here: signed in, or waiting for a second factor. */
export interface DirectoryUser {
  username: string;
  challengeName?: string;
  challengeParam?: { CODE_DELIVERY_DESTINATION?: string };
  dbId?: string;
  attributes?: {
    sub?: string;
    email?: string;
    email_verified?: boolean;
    phone_number?: string;
    phone_number_verified?: boolean;
    identities?: { providerName: string }[];
  };
}

/** The signed-in person's own record. */
export type SignedInUser = NarevoUser & { id: string; cognitoId?: string };

/** Where an invitation link leads that was opened while nobody was signed in. */
export interface InviteParams {
  user_id?: string;
  user_name?: string;
  story_id?: string;
  type?: string;
  link?: string;
  ebookPath?: string;
  /** The name of the team that asks. */
  team?: string;
  /** What its cover shows. */
  journal?: { name: string; cover: string | null };
}

/** What an opened team invitation link carries. */
export interface TeamInvitation {
  teamId?: string;
  emailOrPhone?: string;
  _version?: number;
}

export interface MainState {
  auth: DirectoryUser | null;
  awsUser: SignedInUser | null;
  /** True once somebody has signed in since the app started. */
  isDisplayDashBoard: boolean;
  /** Flipped to have the unread notifications counted again. */
  unReadNotification: boolean;
  /** Changed to have the header's badge cleared. */
  markReadNotification: boolean;
  /** Null while the device can't tell. */
  netState: boolean | null;
  /** False while the notice that there is no network is to be shown. */
  manualNetState: boolean;
  appoloClient: ApolloClient | null;
  /** Signed address of the user's picture in its small size. */
  userPhoto: string | null;
  inviteParams: InviteParams | null;
  /** True once the template tour has been shown since the app started. */
  helpingGuide: boolean | null;
  /** The sign-in or sign-up that is still to be logged for the user. */
  trackFA: 'login' | 'signup' | null;
  openModal: 'addManagerModal' | null;
  /** The member that the open team form changes; null for a new one. */
  profile: NarevoUser | null;
  branchData: TeamInvitation | null;
  /** The route to which an open journal returns. */
  backNavigation: string | null;
  /** The window width that the home lists are laid out for. */
  deviceWidth: number;
  userVerificationModal: boolean;
  /** A sign-up that waits for its confirmation code. */
  signupUserData: { username: string; password: string } | null;
  rewardBalance: number;
  /** Journals on the home screen as a grid instead of a list. */
  grid: boolean;
  /** A social sign-in is being completed. */
  socialLoading: boolean;
  /** A new number opens the sheet with the ways to create a journal. */
  showModal: number | null;
}

const initial: MainState = {
  auth: null,
  awsUser: null,
  isDisplayDashBoard: false,
  unReadNotification: true,
  markReadNotification: true,
  netState: false,
  manualNetState: true,
  appoloClient: null,
  userPhoto: null,
  inviteParams: null,
  helpingGuide: null,
  trackFA: null,
  openModal: null,
  profile: null,
  branchData: null,
  backNavigation: null,
  deviceWidth: windowSize().width,
  userVerificationModal: false,
  signupUserData: null,
  rewardBalance: 0,
  grid: true,
  socialLoading: false,
  showModal: null,
};

const setters = {
  SET_LOGIN: 'auth',
  SET_USER_PHOTO: { payload: 'userPhoto' },
  SET_AWS_USER: 'awsUser',
  SET_UNREAD_NOTIFICATION: { payload: 'unReadNotification' },
  SET_MARKREAD_NOTIFICATION: { payload: 'markReadNotification' },
  SET_NET_STATE: { payload: 'netState' },
  SET_MANUAL_NET_STATE: { payload: 'manualNetState' },
  SET_APPOLO_CLIENT: { payload: 'appoloClient' },
  INVITE_PARAMS: 'inviteParams',
  TRACK_FB: 'trackFA',
  HELPING_GUIDE_DISPLAY: 'helpingGuide',
  SET_MODAL: { openModal: 'openModal', profile: 'profile' },
  SET_BRANCH_DATA: { payload: 'branchData' },
  SET_BACK_NAVIGATION: 'backNavigation',
  SET_DEVICE_WIDTH: 'deviceWidth',
  SET_USER_VERIFICATION_MODAL: 'userVerificationModal',
  SIGNUP_USER_DATA: 'signupUserData',
  SET_REWARD_BALANCE: { payload: 'rewardBalance' },
  GRID: 'grid',
  SET_SOCIAL_LOGIN: { payload: 'socialLoading' },
  SET_SHOW_MODAL: { payload: 'showModal' },
} as const satisfies Setters<MainState>;

export type MainAction = SetAction<MainState, typeof setters> | { type: 'SET_DASHBOARD' } | { type: 'RESET' };

function reduce(state: MainState, action: MainAction): MainState {
  switch (action.type) {
    case 'SET_DASHBOARD':
      return { ...state, isDisplayDashBoard: true };
    case 'RESET':
      // The network doesn't leave with the user.
      return { ...initial, netState: state.netState };
    default:
      return applySetter(state, action, setters);
  }
}

/** Who is signed in, what the device can reach, and what concerns the app as a whole. */
export const MainContext = createStore(initial, reduce);
export const mainReducer = MainContext.dispatch;
export const useMain = <Selected>(select: (state: MainState) => Selected) => useStore(MainContext, select);
