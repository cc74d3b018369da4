import { serverAddress } from './server';

const withoutSlash = (address: string) => address.replace(/\/+$/, '');

/** The server that this app belongs to, without a slash at the end. */
export const serverUrl = (): string => withoutSlash(serverAddress());

const builtAs = process.env.NODE_ENV === 'production' ? 'PROD' : 'DEV';
/** "DEV" while somebody works on the app, and where a build is marked as such. Analytics are sent in "PROD" only. */
export const env: 'PROD' | 'DEV' = (process.env.EXPO_PUBLIC_ENV as 'PROD' | 'DEV' | undefined) ?? builtAs;

export const APP_STORE_URL = (process.env.EXPO_PUBLIC_APP_STORE_URL as string | undefined) ?? '';
export const PLAY_STORE_URL = (process.env.EXPO_PUBLIC_PLAY_STORE_URL as string | undefined) ?? '';

/** A page for questions to the people who run the server; without one the app has its own. */
export const SUPPORT_URL = (process.env.EXPO_PUBLIC_SUPPORT_URL as string | undefined) ?? '';

/** The scheme under which the system hands addresses to the app. */
export const appScheme = 'duvozerez://';

/** What the names of children end in, whose parents look after their accounts. */
export const CHILD_LOGIN_MAIL_DOMAIN =
  (process.env.EXPO_PUBLIC_CHILD_LOGIN_MAIL_DOMAIN as string | undefined) ?? 'kids.narevo.invalid';
/** What a child of this name signs in with. */
export const childLogin = (name: string): string => `${name.toLowerCase()}@${CHILD_LOGIN_MAIL_DOMAIN}`;

/** Web pages always carry a query, so that whoever opens one can add to it. */
const page = (path: string) => `${serverUrl()}${path}?hideHeader=true`;
const endpoint = (path: string) => `${serverUrl()}${path}`;

const filmed = ['en', 'fr', 'he'];
/** The scripts in `scripts/film` make each film in a few languages. */
const film = (name: string) => (language: string) =>
  endpoint(`/${name}-${filmed.includes(language) ? language : 'en'}.mp4`);
/** Introduces the app. */
export const tutorialVideo = film('intro');
/** Shows how friends begin a group. */
export const groupChatVideo = film('chat');

/** Endpoints, pages and folders of the built environment, all on our own server. */
export const ENV_CONFIG = {
  environment: env,
  buckName: 'narevo-media',
  authDomain: serverUrl(),
  ebookUrl: endpoint('/v1/ebook'),
  userExistsUrl: endpoint('/v1/verify'),
  desktop_url: endpoint('/'),
  rewardFaqUrl: page('/how-to-earn-rewards'),
  ebookPrefix: 'ebookDistro/',
  ebookImage: 'ebookImage/',
  awsconfig: {
    aws_appsync_graphqlEndpoint: endpoint('/graphql'),
    oauth: { domain: serverUrl(), redirectSignIn: appScheme, redirectSignOut: appScheme, responseType: 'code' },
  },
  COPY_TEMPLATE_URL: endpoint('/v1/copy'),
  HOW_TO_VIDEO_URL: page('/how-to-narevo'),
  MARK_NOTIF_READ_URL: endpoint('/v1/notifyall'),
  IMG_TO_TEXT: endpoint('/v1/imagetext'),
  PUBLIC_API: endpoint('/public'),
  BANNER_URL: endpoint('/v1/banner'),
  CONFIG_URL: endpoint('/v1/config'),
  EBOOK_IMAGE_PATH: endpoint('/ebookImage/'),
  USER_VERIFICATION: endpoint('/v1/verify'),
  CHILD_ACCOUNT_API: endpoint('/v1/accounts'),
  DELETE_ACCOUNT_API: endpoint('/v1/delete-account'),
  RESTORE_ACCOUNT_VERIFICATION_API: endpoint('/v1/restore-account'),
  ABOUT_US: page('/about-us'),
  FAQ: page('/help-faq'),
  TERMS_CONDITIONS: page('/lgl/terms'),
  PRIVACY_POLICY: page('/lgl/privacy'),
  CHILD_ACCOUNT_IMPORT_API: endpoint('/v1/teamimports'),
  MFA_RECOVERY: endpoint('/v1/recover'),
  APP_SHARED_SECRET: '',
  MOMENT_SUGGESTION_API: endpoint('/v1/suggest'),
  CREATE_JOURNAL_ASSITANCE_API: endpoint('/v1/assist'),
};
