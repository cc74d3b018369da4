import type { NarevoStorybook, NarevoUser } from '../../schema/types.ts';
import type { MomentDraft } from '../api/momentPages.ts';
import type { PublicTemplate } from '../api/public.ts';
import type { Category } from '../graphql/records.ts';
import type { ShownMoment } from '../graphql/records.ts';
import type { TextKey } from '../i18n/index.ts';
import type { TypedLogin } from '../lib/login.ts';
import type { GuestJournal } from '../state/story.ts';

/** How a screen comes in: from the side, up as a card over the one before, or as the platform does it. */
export type Presentation = 'push' | 'slide' | 'card';

export interface Route<Params extends object | undefined = object | undefined> {
  /** The part of the address after the server; `:name` stands for a parameter. No other parameter gets into an address. */
  address: string;
  present: Presentation;
  /** Whether a swipe goes back; the platform decides where nothing is said. */
  swipeBack?: boolean;
  /** What the browser calls the page, and what stands there while the screen is still to come. */
  title: TextKey;
  /** Who gets in without an account; the ways in are closed to those who are in already. */
  open?: 'visitors' | 'everybody';
  /** Children don't get in. */
  grownUps?: boolean;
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
const grownUps = { grownUps: true };
const slides = { present: 'slide', swipeBack: true } as const;
const rises = { present: 'card', swipeBack: true } as const;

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

interface SelectorParams {
  items: readonly { id: string; name: string }[];
  headerTitle: string;
  handleSelectionItem: (id: string) => void;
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

interface EbookParams {
  storyId?: string;
  userId?: string;
  theme?: string;
  redeem?: true;
  /** A visitor looks at it. */
  guest?: true;
}

interface ChatParams {
  /** The conversation, or else with whom it is. */
  groupArn?: string | undefined;
  /** Somebody by their id, and what they are called until the conversation is there. */
  user?: string;
  narevoUser?: { id: string; fullName?: string | null };
  /** A journal, whose people write to each other. */
  story?: { id: string; name?: string | null; fileName?: string | null };
}

interface MomentParams {
  storyId: string;
  /** The moment to change; without one a new moment is written. */
  moment?: ShownMoment;
  /** Names a draft beside that of its journal: a moment that the server didn't take, or one begun in a second tab. */
  refused?: string;
  /** What was picked for new moments: a page for each. */
  momentsArray?: readonly MomentDraft[];
  /** A visitor writes in the journal on their device. */
  guestTemplate?: boolean;
}

/**
 * Every full-screen route of the app. The navigator, the browser's addresses and incoming links all read this table;
 * `app/pages.ts` names the screen of each.
 */
export const routes = {
  Splash: route('/start', 'home', stays),
  LandingPage: route('/welcome', 'templates', {
    ...slides,
    ...open,
  }),
  Welcome: route<{ fromInvite?: boolean }>('/hello', 'home', {
    ...stays,
    ...open,
  }),
  InviteLandingPage: route('/invited', 'home', {
    ...stays,
    ...open,
  }),
  RewardsTab: route('/rewards', 'reward', stays),
  RedeemComponent: route('/rewards/redeem', 'redeem'),
  Story: route('/stories', 'alljournals', stays),
  DashBoard: route<{ screen?: TabName; params?: object }>('/', 'home', {
    ...stays,
  }),
  Setting: route('/settings', 'settings', stays),
  ChangePassword: route('/settings/password', 'changePassword', grownUps),
  ForgotPassword: route<{ enteredEmail?: string }>('/forgot-password', 'forgotPassword', {
    ...open,
  }),
  CompletePassword: route<{ username: string; password: string }>('/complete-password', 'newPassword', {
    ...stays,
    ...open,
    ...handed,
  }),
  VerifyCode: route<{ emailOrPhone: string }>('/verify-code', 'verify', {
    ...stays,
    ...open,
    ...handed,
    kept: ['emailOrPhone'],
  }),
  NewPassword: route<{ emailOrPhone: string; code?: string }>('/new-password', 'newPassword', {
    ...open,
    ...handed,
    kept: ['emailOrPhone'],
  }),
  EditProfile: route('/settings/profile', 'editProfile', grownUps),
  ChangeContact: route('/settings/contact', 'changeContact', grownUps),
  CreateJournal: route<JournalFormParams>('/new-journal', 'newJournal', {
    guests: 'guest',
    kept: ['storyId', 'refused'],
  }),
  StoryCover: route<{ guest?: true }>('/new-journal/cover', 'selectCoverImage', {
    ...handed,
    guests: 'guest',
  }),
  Category: route('/new-journal/category', 'selectCategory', {
    ...handed,
  }),
  CreateMoment: route<{ storyId: string }>('/new-moment', 'addMoment', {
    ...handed,
  }),
  ManageMoment: route<MomentParams>('/moment', 'addMoment', {
    present: 'slide',
    guests: 'guestTemplate',
    ...handed,
  }),
  AllowNotification: route('/allow-notifications', 'Notification', {
    ...stays,
    ...always,
  }),
  ProfileView: route<{ userId?: string; narevoUser?: NarevoUser }>('/people/:userId', 'profile', {}),
  StoryDetail: route<JournalParams>('/journals/:storyId/moments', 'Journals', {
    guests: 'guestTemplate',
  }),
  NotificationList: route('/notifications', 'Notification'),
  Search: route<{ text?: string }>('/search', 'search', { kept: ['text'] }),
  MomentComponent: route<JournalParams>('/moments', 'journal', {
    ...stays,
    ...handed,
  }),
  WebViewComponent: route<{ webData: WebData }>('/page', 'help', {
    ...always,
    ...handed,
    kept: ['webData'],
  }),
  SelectJournal: route<{ sharedData: string; mimeType: 'Image' | 'Video' | 'text' }>(
    '/select-journal',
    'selectJournal',
    handed,
  ),
  TrashJournals: route('/bin', 'trash'),
  TeamsSettings: route('/team/settings', 'Teams', grownUps),
  AboutNarevo: route('/about', 'AboutNarevo'),
  /** The book of a journal by this and its owner, or the sample of a design; with `redeem` that can be taken. */
  PdfViewer: route<EbookParams>('/e-book', 'createEbook', {
    ...handed,
    guests: 'guest',
    kept: ['storyId', 'userId', 'theme', 'redeem', 'guest'],
  }),
  InviteFriends: route<{ storyId: string }>('/journals/:storyId/friends', 'manageFriends', {
    ...stays,
  }),
  EBookSelectionListView: route<{ storyObject?: NarevoStorybook | undefined; guest?: true }>(
    '/e-book/theme',
    'ebookTempletes',
    { ...stays, ...handed, guests: 'guest', kept: ['storyObject', 'guest'] },
  ),
  TemplatesPage: route('/templates', 'templates'),
  CrispChat: route('/support', 'chatSupport'),
  /** The list of conversations. A push message names one, which opens above it. */
  ChatNavigator: route<{ groupArn?: string | undefined; fromNotification?: boolean }>('/chat', 'chat', stays),
  ChatMsgsWrapper: route<ChatParams>('/chat/:groupArn', 'chat', slides),
  CreateChatChannel: route('/new-group', 'newGroup'),
  AddMembers: route<{ groupArn: string }>('/chat/:groupArn/add', 'addMembers'),
  GroupInfo: route<{ groupArn: string }>('/chat/:groupArn/info', 'chatInfo'),
  ChatMedia: route<{ chatAsset: string; fileKey: string; groupArn: string }>('/chat-picture', 'photo', {
    ...slides,
    ...handed,
    kept: ['chatAsset', 'fileKey', 'groupArn'],
  }),
  AppBackgroundColor: route('/settings/background', 'appBackgrounds', grownUps),
  DeleteAccount: route<{ Restore?: true; emailOrPhoneInput?: string }>('/settings/delete-account', 'deleteAccount', {
    ...stays,
    ...grownUps,
    guests: 'Restore',
    kept: ['Restore', 'emailOrPhoneInput'],
  }),
  TeamsContainer: route<{ teamId?: string }>('/team', 'Teams', {
    ...stays,
  }),
  AddSubgroup: route('/team/sub-group', 'ManageGroup', grownUps),
  TeamManager: route<{ teamId: string }>('/team/manager', 'teamManagers', {
    ...handed,
    ...grownUps,
    kept: ['teamId'],
  }),
  TeamBackground: route('/team/background', 'selectBackground', { present: 'card', ...grownUps }),
  MfaAuth: route('/settings/second-factor', 'enableMFA', grownUps),
  MfaSms: route('/settings/second-factor/sms', 'smsMFA', grownUps),
  MfaOtp: route<{ headerTitle?: string }>('/settings/second-factor/app', 'totp', {
    ...grownUps,
    kept: ['headerTitle'],
  }),
  MFABackupCodes: route('/settings/second-factor/codes', 'MFABackupCodes', grownUps),
  Comment: route<{ momentId: string }>('/comments/:momentId', 'comments', {
    present: 'card',
  }),
  MfaRecovery: route<{ user: { username: string } }>('/recover', 'recoverAccount', {
    ...rises,
    ...open,
    ...handed,
    kept: ['user'],
  }),
  NewStoryDetailsContainer: route<JournalParams>('/journals/:storyId', 'Journals', {
    ...slides,
    guests: 'guestTemplate',
  }),
  AIPrompts: route<{ storyId: string }>('/prompts', 'aiPrompts', {
    present: 'card',
    swipeBack: true,
    ...handed,
    kept: ['storyId'],
  }),
  ArrangeMoments: route<{ storyId: string }>('/arrange', 'arrangeMoments', {
    ...rises,
    ...handed,
    kept: ['storyId'],
  }),
  IntroVideoPlayer: route('/introduction', 'settingsHowCreateStory', {
    ...rises,
  }),
  HelpingGuide: route('/guide', 'editingTips', {
    ...rises,
  }),
  CreateJournalTabletContainer: route<JournalFormParams>('/create-journal', 'newJournal', {
    swipeBack: true,
    guests: 'guest',
    kept: ['storyId', 'refused'],
  }),
  NarevoItemSelector: route<SelectorParams>('/select', 'Teams', { ...rises, ...handed }),
  CategorySelect: route<CategoryParams>('/categories', 'selectCategory', {
    ...rises,
    ...handed,
  }),
  MFAScreen: route('/second-factor', 'mfaTitle', {
    present: 'card',
    ...stays,
    ...open,
  }),
  LoginScreen: route<{ login?: TypedLogin }>('/sign-in', 'login', {
    present: 'slide',
    ...stays,
    ...open,
  }),
  SignupScreen: route<{ login?: TypedLogin }>('/sign-up', 'signup', {
    present: 'slide',
    ...stays,
    ...open,
  }),
  AddTeamManagerV2: route<{ teamId: string }>('/team/add-manager', 'teamManagers', {
    ...rises,
    ...handed,
    ...grownUps,
    kept: ['teamId'],
  }),
  NarevoFullscreenVideo: route<VideoParams>('/video', 'video', {
    ...slides,
    ...handed,
  }),
  /** `wants` is the way in that stands out. */
  PreAuthScreen: route<{ wants?: 'login' | 'signup' }>('/hello-again', 'login', {
    ...slides,
    ...open,
    kept: ['wants'],
  }),
  UnityViewScreen: route<{ storyId: string }>('/view', 'Journals', { ...slides, ...handed, kept: ['storyId'] }),
  RewardHistory: route('/rewards/history', 'reward', slides),
  Challenges: route('/challenges', 'challenge', slides),
  AIAssisted: route('/assistant', 'aiAssisted', slides),
  PreviewPage: route<{ storyDetail: { title?: string; description?: string; cover?: string } }>(
    '/preview',
    'newJournal',
    { ...slides, ...handed },
  ),
  /** Every shared component in all its states, while somebody works on them. */
  Gallery: route(
    '/gallery',
    'home',
    process.env.NODE_ENV === 'production' && !process.env.EXPO_PUBLIC_GALLERY ? handed : always,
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
