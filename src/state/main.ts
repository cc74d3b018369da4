import type { ApolloClient } from '@apollo/client';

import type { NarevoUser } from '../../schema/types.ts';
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

/** Who is signed in: the account, and the record under which others see the person. */
export interface CurrentUserRecord {
  auth: DirectoryUser;
  dynamoUser: SignedInUser;
}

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
  /** The address or number that the invitation went to. */
  address?: string;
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
  /** Flipped to have the unread notifications counted again. */
  unReadNotification: boolean;
  /** Null while the device can't tell. */
  netState: boolean | null;
  /** False while the notice that there is no network is to be shown. */
  manualNetState: boolean;
  appoloClient: ApolloClient | null;
  inviteParams: InviteParams | null;
  /** True once the template tour has been shown since the app started. */
  helpingGuide: boolean | null;
  /** The sign-in or sign-up that is still to be logged for the user. */
  trackFA: 'login' | 'signup' | null;
  branchData: TeamInvitation | null;
  userVerificationModal: boolean;
  /** A sign-up that waits for its confirmation code. */
  signupUserData: { username: string; password: string } | null;
  /** The e-mail address that a provider has named for whoever has just signed in, and that nobody has confirmed. */
  addressToConfirm: string | null;
  rewardBalance: number;
  /** Journals on the home screen as a grid instead of a list. */
  grid: boolean;
  /** A new number opens the sheet with the ways to create a journal. */
  showModal: number | null;
}

const initial: MainState = {
  auth: null,
  awsUser: null,
  unReadNotification: true,
  netState: false,
  manualNetState: true,
  appoloClient: null,
  inviteParams: null,
  helpingGuide: null,
  trackFA: null,
  branchData: null,
  userVerificationModal: false,
  signupUserData: null,
  addressToConfirm: null,
  rewardBalance: 0,
  grid: true,
  showModal: null,
};

const setters = {
  SET_LOGIN: 'auth',
  SET_AWS_USER: 'awsUser',
  SET_UNREAD_NOTIFICATION: { payload: 'unReadNotification' },
  SET_NET_STATE: { payload: 'netState' },
  SET_MANUAL_NET_STATE: { payload: 'manualNetState' },
  SET_APPOLO_CLIENT: { payload: 'appoloClient' },
  INVITE_PARAMS: 'inviteParams',
  TRACK_FB: 'trackFA',
  HELPING_GUIDE_DISPLAY: 'helpingGuide',
  SET_BRANCH_DATA: { payload: 'branchData' },
  SET_USER_VERIFICATION_MODAL: 'userVerificationModal',
  SIGNUP_USER_DATA: 'signupUserData',
  CONFIRM_ADDRESS: 'addressToConfirm',
  SET_REWARD_BALANCE: { payload: 'rewardBalance' },
  GRID: 'grid',
  SET_SHOW_MODAL: { payload: 'showModal' },
} as const satisfies Setters<MainState>;

export type MainAction = SetAction<MainState, typeof setters> | { type: 'RESET' };

/** The network doesn't leave with the user. */
const reduce = (state: MainState, action: MainAction): MainState =>
  action.type === 'RESET' ? { ...initial, netState: state.netState } : applySetter(state, action, setters);

/** Who is signed in, what the device can reach, and what concerns the app as a whole. */
export const MainContext = createStore(initial, reduce);
export const mainReducer = MainContext.dispatch;
export const useMain = <Selected>(select: (state: MainState) => Selected) => useStore(MainContext, select);
