import type { ComponentType } from 'react';

import type { TextKey } from '../i18n/index.ts';

/** How a screen comes in: from the side, up as a card over the one before, or as the platform does it. */
export type Presentation = 'push' | 'slide' | 'modal' | 'sheet' | 'card';

export interface Route {
  /** The part of the address after the server; `:name` stands for a parameter. No other parameter gets into an address. */
  address: string;
  present: Presentation;
  /** Whether a swipe goes back; the platform decides where nothing is said. */
  swipeBack?: boolean;
  /** The screen's code, fetched when it is opened. */
  screen?: () => Promise<{ default: ComponentType }>;
  /** What will be there, while the screen is still to come. */
  title: TextKey;
}

const route = (address: string, title: TextKey, more: Partial<Route> = {}): Route => ({ address, title, present: 'push', ...more });
const stays = { swipeBack: false };
const slides = { present: 'slide', swipeBack: true } as const;
const rises = { present: 'modal', swipeBack: true } as const;

/** Every full-screen route of the app. The navigator, the browser's addresses and incoming links all read this table. */
export const routes = {
  Splash: route('/start', 'home', { ...stays }),
  LandingPage: route('/welcome', 'home', slides),
  Welcome: route('/hello', 'home', stays),
  InviteLandingPage: route('/invited', 'home', stays),
  RewardsTab: route('/rewards', 'reward', stays),
  RedeemComponent: route('/rewards/redeem', 'reward'),
  Story: route('/stories', 'Journals', stays),
  DashBoard: route('/', 'home', stays),
  Setting: route('/settings', 'settings', stays),
  ChangePassword: route('/settings/password', 'changePassword'),
  ForgotPassword: route('/forgot-password', 'forgotPassword'),
  CompletePassword: route('/complete-password', 'newPassword', stays),
  VerifyCode: route('/verify-code', 'verify', stays),
  NewPassword: route('/new-password', 'newPassword'),
  EditProfile: route('/settings/profile', 'editProfile'),
  CreateJournal: route('/new-journal', 'newJournal'),
  StoryCover: route('/new-journal/cover', 'selectCoverImage'),
  Category: route('/new-journal/category', 'selectCategory'),
  CreateMoment: route('/new-moment', 'addMoment'),
  ManageMoment: route('/moment', 'addMoment', { present: 'slide' }),
  AllowNotification: route('/allow-notifications', 'Notification', stays),
  ProfileView: route('/people/:userId', 'editProfile'),
  StoryDetail: route('/journals/:storyId', 'Journals'),
  NotificationList: route('/notifications', 'Notification'),
  Search: route('/search', 'search'),
  MomentComponent: route('/moments', 'journal', stays),
  WebViewComponent: route('/page', 'help'),
  SelectJournal: route('/select-journal', 'selectJournal'),
  TrashJournals: route('/bin', 'trash'),
  TeamsSettings: route('/team/settings', 'Teams'),
  AboutNarevo: route('/about', 'AboutNarevo'),
  PdfViewer: route('/e-book', 'createEbook'),
  InviteFriends: route('/invite-friends', 'inviteFriends', stays),
  EBookSelectionListView: route('/e-book/theme', 'createEbook', stays),
  TemplatesPage: route('/templates', 'templates'),
  CrispChat: route('/support', 'help', stays),
  ChatNavigator: route('/chats', 'chat', stays),
  AppBackgroundColor: route('/settings/background', 'selectBackground'),
  DeleteAccount: route('/settings/delete-account', 'deleteAccount', stays),
  TeamsContainer: route('/team', 'Teams', stays),
  AddSubgroup: route('/team/sub-group', 'ManageGroup'),
  TeamManager: route('/team/manager', 'teamManagers'),
  TeamBackground: route('/team/background', 'Teams', { present: 'sheet' }),
  MfaAuth: route('/settings/second-factor', 'enableMFA'),
  MfaSms: route('/settings/second-factor/sms', 'enableMFA'),
  MfaOtp: route('/settings/second-factor/app', 'enableMFA'),
  MFABackupCodes: route('/settings/second-factor/codes', 'MFABackupCodes'),
  Comment: route('/comments', 'comments', { present: 'sheet' }),
  MfaRecovery: route('/recover', 'enableMFA', rises),
  NewStoryDetailsContainer: route('/journal', 'Journals', slides),
  AIPrompts: route('/prompts', 'aiPrompts', { present: 'card', swipeBack: true }),
  ArrangeMoments: route('/arrange', 'arrangeMoments', rises),
  HelpingGuide: route('/guide', 'help', rises),
  CreateJournalTabletContainer: route('/create-journal', 'newJournal', { swipeBack: true }),
  NarevoItemSelector: route('/select', 'Teams', rises),
  CategorySelect: route('/categories', 'selectCategory', rises),
  MFAScreen: route('/second-factor', 'verify', { present: 'modal', swipeBack: false }),
  LoginScreen: route('/sign-in', 'login', { present: 'slide', swipeBack: false }),
  SignupScreen: route('/sign-up', 'signup', { present: 'slide', swipeBack: false }),
  AddTeamManagerV2: route('/team/add-manager', 'teamManagers', rises),
  NarevoFullscreenVideo: route('/video', 'video', slides),
  PreAuthScreen: route('/hello-again', 'login', slides),
  UnityViewScreen: route('/view', 'Journals', slides),
  RewardHistory: route('/rewards/history', 'reward', slides),
  Challenges: route('/challenges', 'challenge', slides),
  AIAssisted: route('/assistant', 'aiAssisted', slides),
  PreviewPage: route('/preview', 'newJournal', slides),
} satisfies Record<string, Route>;

export type RouteName = keyof typeof routes;
