import type { NarevoStorybook, NarevoUser } from '../../schema/types.ts';
import type { MomentDraft } from '../api/momentPages.ts';
import type { Category } from '../graphql/records.ts';
import type { GuestJournal } from '../state/story.ts';
import type { ShownMoment } from '../sync/pending.ts';
import type { PublicTemplate } from '../api/public.ts';
import type { TextKey } from '../i18n/index.ts';
import type { TypedLogin } from '../screens/auth/typedLogin.ts';

/** How a screen comes in: from the side, up as a card over the one before, or as the platform does it. */
export type Presentation = 'push' | 'slide' | 'modal' | 'sheet' | 'card';

export interface Route<Params extends object | undefined = object | undefined> {
  /** The part of the address after the server; `:name` stands for a parameter. No other parameter gets into an address. */
  address: string;
  present: Presentation;
  /** Whether a swipe goes back; the platform decides where nothing is said. */
  swipeBack?: boolean;
  /** The screen's module, fetched when it is opened. Screens read this table, so its types must not ask for theirs. */
  screen?: () => Promise<object>;
  /** What the browser calls the page, and what stands there while the screen is still to come. */
  title: TextKey;
  /** Who gets in without an account; the ways in are closed to those who are in already. */
  open?: 'visitors' | 'everybody';
  /** A parameter with which visitors get in all the same. */
  guests?: string;
  /** It lives on what the screen before hands over, so its address alone opens nothing. */
  handed?: boolean;
  /** Parameters that outlive a reload of the page. A browser keeps them openly: never a password or code. */
  kept?: readonly string[];
  /** What the screen takes. It stands for the type alone and holds nothing. */
  params?: Params;
}

/** `route<{ id: string }>(…)` is a route whose screen takes an id; without a type it takes nothing. */
const route = <Params extends object | undefined = undefined>(
  address: string,
  title: TextKey,
  more: Partial<Route<undefined>> = {},
): Route<Params> => ({ address, title, present: 'push', ...more });
const stays = { swipeBack: false };
const open = { open: 'visitors' } as const;
const always = { open: 'everybody' } as const;
const handed = { handed: true };
const slides = { present: 'slide', swipeBack: true } as const;
const rises = { present: 'modal', swipeBack: true } as const;

export type TabName = 'HomeNavigator' | 'eBook' | 'Add' | 'Chat' | 'NotificationList' | 'Settings';

/** A journal by its id, or as a visitor's template. */
interface JournalParams {
  storyId?: string;
  storyObject?: PublicTemplate;
  /** Its cover, until the journal itself has told where that is. */
  localImage?: string | null;
  /** The route it was opened from. */
  navPage?: string;
  /** A visitor looks at it. */
  guestTemplate?: boolean;
  /** It has just been made. */
  created?: boolean;
  /** What the link says by which it was opened. */
  type?: string;
  link?: string;
  inviteeId?: string;
}

interface JournalFormParams {
  /** The journal to change, or the template to begin with. */
  storyId?: string;
  /** The same for somebody without an account. */
  guest?: GuestJournal;
  /** A journal for the team, from whose journals it was opened. */
  from?: 'team';
  /** The assistant has asked for a description. */
  isEnableAiPrompt?: boolean;
  /** A new journal that the server didn't take, and that is a draft again. */
  refused?: string;
}

interface CategoryParams {
  /** What there is to choose from, and what is chosen already. */
  categories: readonly Category[];
  selectedCategory?: readonly Category[];
  handleCategory: (chosen: readonly Category[]) => void;
}

interface VideoParams {
  /** Its address. */
  videoFile: string;
  /** Its copy on this device while the server doesn't have it yet. */
  waiting?: string | undefined;
}

/** A page within the app. */
export interface WebData {
  title: string;
  url?: string;
  /** A document of the app's own, in place of an address. */
  html?: string;
  /** The page has buttons for the app. */
  fromMobile?: boolean;
  /** Only pages that are opened where stars are missing may use them. */
  from?: 'insufficientModal';
  /** The journal that an e-book is to be made of. */
  storyObject?: NarevoStorybook | undefined;
}

interface MomentParams {
  storyId: string;
  /** The moment to change; without one a new moment is written. */
  moment?: ShownMoment;
  /** A new moment that the server didn't take, and that is a draft again. */
  refused?: string;
  /** What was picked for new moments: a page for each. */
  momentsArray?: readonly MomentDraft[];
  /** A visitor writes in the journal on their device. */
  guestTemplate?: boolean;
}

/** Every full-screen route of the app. The navigator, the browser's addresses and incoming links all read this table. */
export const routes = {
  Splash: route('/start', 'home', stays),
  LandingPage: route('/welcome', 'templates', {
    ...slides,
    ...open,
    screen: () => import('../screens/start/LandingPage.tsx'),
  }),
  Welcome: route<{ fromInvite?: boolean }>('/hello', 'home', {
    ...stays,
    ...open,
    screen: () => import('../screens/start/Welcome.tsx'),
  }),
  InviteLandingPage: route('/invited', 'home', {
    ...stays,
    ...open,
    screen: () => import('../screens/start/InviteLandingPage.tsx'),
  }),
  RewardsTab: route('/rewards', 'reward', stays),
  RedeemComponent: route('/rewards/redeem', 'reward', handed),
  Story: route('/stories', 'alljournals', { ...stays, screen: () => import('../screens/home/Story.tsx') }),
  DashBoard: route<{ screen?: TabName; params?: object }>('/', 'home', {
    ...stays,
    screen: () => import('../screens/start/DashBoard.tsx'),
  }),
  Setting: route('/settings', 'settings', { ...stays, screen: () => import('../screens/settings/Setting.tsx') }),
  ChangePassword: route('/settings/password', 'changePassword', {
    screen: () => import('../screens/auth/ChangePassword.tsx'),
  }),
  ForgotPassword: route<{ enteredEmail?: string }>('/forgot-password', 'forgotPassword', {
    ...open,
    screen: () => import('../screens/auth/ForgotPassword.tsx'),
  }),
  CompletePassword: route<{ username: string; password: string }>('/complete-password', 'newPassword', {
    ...stays,
    ...open,
    ...handed,
    screen: () => import('../screens/auth/CompletePassword.tsx'),
  }),
  VerifyCode: route<{ emailOrPhone: string }>('/verify-code', 'verify', {
    ...stays,
    ...open,
    ...handed,
    kept: ['emailOrPhone'],
    screen: () => import('../screens/auth/VerifyCode.tsx'),
  }),
  NewPassword: route<{ emailOrPhone: string; code?: string }>('/new-password', 'newPassword', {
    ...open,
    ...handed,
    kept: ['emailOrPhone'],
    screen: () => import('../screens/auth/NewPassword.tsx'),
  }),
  EditProfile: route('/settings/profile', 'editProfile', {
    screen: () => import('../screens/settings/EditProfile.tsx'),
  }),
  ChangeContact: route('/settings/contact', 'changeContact', {
    screen: () => import('../screens/auth/ChangeContact.tsx'),
  }),
  CreateJournal: route<JournalFormParams>('/new-journal', 'newJournal', {
    guests: 'guest',
    kept: ['storyId', 'refused'],
    screen: () => import('../screens/create/CreateJournal.tsx'),
  }),
  StoryCover: route<{ guest?: true }>('/new-journal/cover', 'selectCoverImage', {
    ...handed,
    guests: 'guest',
    screen: () => import('../screens/create/StoryCover.tsx'),
  }),
  Category: route('/new-journal/category', 'selectCategory', {
    ...handed,
    screen: () => import('../screens/create/Category.tsx'),
  }),
  CreateMoment: route<{ storyId: string }>('/new-moment', 'addMoment', {
    ...handed,
    screen: () => import('../screens/write/NewMoment.tsx'),
  }),
  ManageMoment: route<MomentParams>('/moment', 'addMoment', {
    present: 'slide',
    guests: 'guestTemplate',
    ...handed,
    screen: () => import('../screens/write/ManageMoment.tsx'),
  }),
  AllowNotification: route('/allow-notifications', 'Notification', {
    ...stays,
    ...always,
    screen: () => import('../screens/start/AllowNotification.tsx'),
  }),
  ProfileView: route<{ userId?: string; narevoUser?: NarevoUser }>('/people/:userId', 'profile', {
    screen: () => import('../screens/social/ProfileView.tsx'),
  }),
  StoryDetail: route<JournalParams>('/journals/:storyId/moments', 'Journals', {
    guests: 'guestTemplate',
    screen: () => import('../screens/journal/StoryDetail.tsx'),
  }),
  NotificationList: route('/notifications', 'Notification', { screen: () => import('../screens/social/NotiList.tsx') }),
  Search: route('/search', 'search', { screen: () => import('../screens/home/Search.tsx') }),
  MomentComponent: route<JournalParams>('/moments', 'journal', {
    ...stays,
    ...handed,
    screen: () => import('../screens/journal/StoryDetail.tsx'),
  }),
  WebViewComponent: route<{ webData: WebData }>('/page', 'help', {
    ...always,
    ...handed,
    screen: () => import('../screens/settings/WebViewComponent.tsx'),
  }),
  SelectJournal: route<{ sharedData: string; mimeType: 'Image' | 'Video' | 'text' }>(
    '/select-journal',
    'selectJournal',
    { ...handed, screen: () => import('../screens/home/SmallStoryList.tsx') },
  ),
  TrashJournals: route('/bin', 'trash', { screen: () => import('../screens/home/TrashJournals.tsx') }),
  TeamsSettings: route('/team/settings', 'Teams'),
  AboutNarevo: route('/about', 'AboutNarevo', { screen: () => import('../screens/settings/AboutNarevo.tsx') }),
  PdfViewer: route('/e-book', 'createEbook', handed),
  InviteFriends: route<{ storyId: string }>('/journals/:storyId/friends', 'manageFriends', {
    ...stays,
    screen: () => import('../screens/social/InviteFriends.tsx'),
  }),
  EBookSelectionListView: route<{ storyObject?: NarevoStorybook | undefined }>('/e-book/theme', 'createEbook', {
    ...stays,
    ...handed,
  }),
  TemplatesPage: route('/templates', 'templates', { screen: () => import('../screens/create/TemplatesPage.tsx') }),
  CrispChat: route('/support', 'chatSupport', { screen: () => import('../screens/settings/CrispChat.tsx') }),
  ChatNavigator: route('/chat', 'chat', stays),
  AppBackgroundColor: route('/settings/background', 'appBackgrounds', {
    screen: () => import('../screens/settings/AppBackgroundColor.tsx'),
  }),
  DeleteAccount: route<{ Restore?: true; emailOrPhoneInput?: string }>('/settings/delete-account', 'deleteAccount', {
    ...stays,
    guests: 'Restore',
    kept: ['Restore', 'emailOrPhoneInput'],
    screen: () => import('../screens/auth/DeleteAccount.tsx'),
  }),
  TeamsContainer: route<{ teamId?: string }>('/team', 'Teams', {
    ...stays,
    screen: () => import('../screens/teams/TeamJournals.tsx'),
  }),
  AddSubgroup: route('/team/sub-group', 'ManageGroup', handed),
  TeamManager: route('/team/manager', 'teamManagers', handed),
  TeamBackground: route('/team/background', 'Teams', { present: 'sheet', ...handed }),
  MfaAuth: route('/settings/second-factor', 'enableMFA', { screen: () => import('../screens/auth/MfaAuth.tsx') }),
  MfaSms: route('/settings/second-factor/sms', 'smsMFA', { screen: () => import('../screens/auth/MfaSms.tsx') }),
  MfaOtp: route<{ headerTitle?: string }>('/settings/second-factor/app', 'totp', {
    kept: ['headerTitle'],
    screen: () => import('../screens/auth/MfaOtp.tsx'),
  }),
  MFABackupCodes: route('/settings/second-factor/codes', 'MFABackupCodes', {
    screen: () => import('../screens/auth/MFABackupCodes.tsx'),
  }),
  Comment: route<{ momentId: string }>('/comments/:momentId', 'comments', {
    present: 'sheet',
    screen: () => import('../screens/moment/Comment.tsx'),
  }),
  MfaRecovery: route<{ user: { username: string } }>('/recover', 'recoverAccount', {
    ...rises,
    ...open,
    ...handed,
    kept: ['user'],
    screen: () => import('../screens/auth/MfaRecovery.tsx'),
  }),
  NewStoryDetailsContainer: route<JournalParams>('/journals/:storyId', 'Journals', {
    ...slides,
    guests: 'guestTemplate',
    screen: () => import('../screens/journal/JournalPage.tsx'),
  }),
  AIPrompts: route('/prompts', 'aiPrompts', { present: 'card', swipeBack: true, ...handed }),
  ArrangeMoments: route<{ storyId: string }>('/arrange', 'arrangeMoments', {
    ...rises,
    ...handed,
    kept: ['storyId'],
    screen: () => import('../screens/journal/ArrangeMoments.tsx'),
  }),
  IntroVideoPlayer: route('/introduction', 'settingsHowCreateStory', {
    ...rises,
    screen: () => import('../screens/settings/IntroVideoPlayer.tsx'),
  }),
  HelpingGuide: route('/guide', 'editingTips', {
    ...rises,
    screen: () => import('../screens/settings/HelpingGuide.tsx'),
  }),
  CreateJournalTabletContainer: route<JournalFormParams>('/create-journal', 'newJournal', {
    swipeBack: true,
    guests: 'guest',
    kept: ['storyId', 'refused'],
    screen: () => import('../screens/create/CreateJournalTabletContainer.tsx'),
  }),
  NarevoItemSelector: route('/select', 'Teams', { ...rises, ...handed }),
  CategorySelect: route<CategoryParams>('/categories', 'selectCategory', {
    ...rises,
    ...handed,
    screen: () => import('../screens/create/CategorySelect.tsx'),
  }),
  MFAScreen: route('/second-factor', 'mfaTitle', {
    present: 'modal',
    ...stays,
    ...open,
    screen: () => import('../screens/auth/MFAScreen.tsx'),
  }),
  LoginScreen: route<{ login?: TypedLogin }>('/sign-in', 'login', {
    present: 'slide',
    ...stays,
    ...open,
    screen: () => import('../screens/auth/LoginScreen.tsx'),
  }),
  SignupScreen: route<{ login?: TypedLogin }>('/sign-up', 'signup', {
    present: 'slide',
    ...stays,
    ...open,
    screen: () => import('../screens/auth/SignupScreen.tsx'),
  }),
  AddTeamManagerV2: route('/team/add-manager', 'teamManagers', { ...rises, ...handed }),
  NarevoFullscreenVideo: route<VideoParams>('/video', 'video', {
    ...slides,
    ...handed,
    screen: () => import('../screens/moment/NarevoFullscreenVideo.tsx'),
  }),
  /** `wants` is the way in that stands out. */
  PreAuthScreen: route<{ wants?: 'login' | 'signup' }>('/hello-again', 'login', {
    ...slides,
    ...open,
    kept: ['wants'],
    screen: () => import('../screens/auth/PreAuthScreen.tsx'),
  }),
  UnityViewScreen: route('/view', 'Journals', { ...slides, ...handed }),
  RewardHistory: route('/rewards/history', 'reward', slides),
  Challenges: route('/challenges', 'challenge', slides),
  AIAssisted: route('/assistant', 'aiAssisted', slides),
  PreviewPage: route('/preview', 'newJournal', { ...slides, ...handed }),
  /** Every shared component in all its states, while somebody works on them. */
  Gallery: route(
    '/gallery',
    'home',
    process.env.NODE_ENV === 'production' && !process.env.EXPO_PUBLIC_GALLERY
      ? handed
      : { ...always, screen: () => import('../screens/gallery/Gallery.tsx') },
  ),
} satisfies Record<string, Route>;

export type RouteName = keyof typeof routes;

/** What the screen of a route takes. */
export type ParamsOf<Name extends RouteName> = (typeof routes)[Name] extends Route<infer Params> ? Params : never;

export interface Tab {
  address: string;
  title: TextKey;
  /** The page that it shows within the dashboard. */
  screen?: RouteName;
}

/** The tabs of the dashboard. Their ids stay the same in every language. */
export const tabs = {
  HomeNavigator: { address: '/', title: 'home' },
  eBook: { address: '/e-books', title: 'createEbook' },
  Add: { address: '/add', title: 'journal', screen: 'CreateJournalTabletContainer' },
  Chat: { address: '/chat', title: 'chat', screen: 'ChatNavigator' },
  NotificationList: { address: '/notifications', title: 'Notification', screen: 'NotificationList' },
  Settings: { address: '/settings', title: 'settings', screen: 'Setting' },
} satisfies Record<TabName, Tab>;
