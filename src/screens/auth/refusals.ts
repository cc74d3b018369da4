import { daysBetweenDates } from '../../api/dates.ts';
import type { Reason, Refused } from '../../cloud/accounts.ts';
import type { Provider } from '../../cloud/accountsProvider';
import { CHILD_LOGIN_MAIL_DOMAIN } from '../../device/config.ts';
import type { TextKey } from '../../i18n/index.ts';
import { failureTexts } from '../../messages/failures.ts';

/** What somebody was about when they were refused. */
export type Doing = 'login' | 'signup' | 'forgot' | 'code' | 'password' | 'device' | 'deletion' | 'number' | 'contact';

/** What the forms offer as the way on. */
export type Step =
  'signUp' | 'logIn' | 'reset' | 'confirm' | 'restore' | 'provider' | 'otherCode' | 'newPassword' | 'secondFactor';

export interface Advice {
  title?: TextKey;
  text?: TextKey;
  /** What takes the place of tokens in both. */
  fill?: Record<string, string | number>;
  /** The field that it is about: it is said there, and the field is ready for another try. */
  field?: 'password' | 'code';
  next?: Step;
  /** The button that leads there. Without one the way on needs no question. */
  button?: TextKey;
}

export interface Situation {
  doing: Doing;
  /** The address or number, as it was typed. */
  login?: string;
  provider?: Provider;
}

export const PROVIDERS: Record<Provider, { name: string; text: 'Google' | 'Apple' | 'Facebook'; platform: string }> = {
  google: { name: 'Google', text: 'Google', platform: 'google' },
  apple: { name: 'Apple ID', text: 'Apple', platform: 'signinwithapple' },
  facebook: { name: 'Facebook', text: 'Facebook', platform: 'facebook' },
};

/** Children can't help themselves to a new password. */
export const isChildLogin = (login: string): boolean =>
  login.trim().toLowerCase().endsWith(`@${CHILD_LOGIN_MAIL_DOMAIN}`);

/** The provider that an account was made with. */
export const providerOf = ({ status }: Pick<Refused, 'status'>): Provider | undefined =>
  (Object.keys(PROVIDERS) as Provider[]).find((id) => PROVIDERS[id].platform === status?.platform?.toLowerCase());

const resetPassword = { next: 'reset', button: 'reset' } as const;

const usual: Record<Exclude<Reason, 'cancelled'>, Advice> = {
  ...failureTexts,
  notSignedIn: { ...failureTexts.notSignedIn, next: 'logIn', button: 'login' },
  unknown: { title: 'userDoesNotExists', text: 'wantToCreateUser', next: 'signUp', button: 'create' },
  exists: { title: 'userAlreadyRegistered', text: 'loginWithThisDetails', next: 'logIn', button: 'login' },
  invalidLogin: { text: 'enterValidEmail' },
  wrongPassword: { title: 'incorrectPassword', text: 'wantToResetPassword', ...resetPassword },
  weakPassword: { text: 'passwordRule', field: 'password' },
  locked: { title: 'loginLocked', text: 'loginLockedFor', ...resetPassword },
  unconfirmed: { title: 'unverfiedAccount', text: 'verficationNotComplete', next: 'confirm', button: 'verify' },
  codeWrong: { text: 'optVerifiedWrong', field: 'code' },
  codeUsed: { text: 'codeUsed', field: 'code' },
  codeExpired: { text: 'codeExpired', field: 'code' },
  resetNeeded: { title: 'passwordResetTitle', text: 'passwordResetDesc', ...resetPassword },
  newPasswordNeeded: { next: 'newPassword' },
  secondFactor: { next: 'secondFactor' },
  proofNeeded: { text: 'loginSecurityReason' },
  backupCodesWrong: { text: 'verificationFailed' },
  legacy: { title: 'resetPaswwordToLogin', ...resetPassword },
  deleted: { title: 'confirmationRestore', text: 'restoreAccountMsg', next: 'restore', button: 'restore' },
  socialOnly: { title: 'userExistsTrySocialTitle', text: 'userExistsTrySocialBody', next: 'provider', button: 'ok' },
  notOffered: { title: 'providerMissing', text: 'providerMissingHint' },
  noDeviceKey: { title: 'continueWithFaceidTouchid', text: 'startUsingFaceidTouchid' },
  noBiometrics: { title: 'continueWithFaceidTouchid', text: 'setUpDeviceKey' },
};

/** Where the same refusal means something else. */
const during: Partial<Record<Doing, Partial<Record<Reason, Advice>>>> = {
  login: { offline: { title: 'NoInternetConnection', text: 'NoInternetLoginAction' } },
  signup: { offline: { title: 'NoInternetConnection', text: 'NoInternetSignUpAction' } },
  forgot: { offline: { title: 'NoInternetConnection', text: 'NoInternetForgotAction' } },
  // Whose number it is, is nobody's business here.
  number: { exists: { title: 'verificationFailed', text: 'enterValidPhone' } },
  contact: { exists: { title: 'userAlreadyRegistered' } },
  deletion: { server: { text: 'deleteAccountError' } },
  code: { wrongPassword: { text: 'wrongPassword', field: 'password' } },
  // The code was typed one page before the password that it goes with.
  password: {
    codeWrong: { text: 'optVerifiedWrong', next: 'otherCode', button: 'back' },
    codeExpired: { text: 'codeExpired', next: 'otherCode', button: 'back' },
    wrongPassword: { title: 'invalidPassword', text: 'currentPasswordWrong' },
    locked: { title: 'loginLocked', text: 'changeLockedFor' },
    newPasswordNeeded: { text: 'passwordNotOwn', field: 'password' },
  },
};

/** What to tell somebody about a refusal, and what they can do next. Nothing when they have turned back themselves. */
export function adviceOn(
  refused: Pick<Refused, 'reason' | 'status'>,
  { doing, login = '', provider }: Situation,
): Advice | undefined {
  const { reason, status } = refused;
  if (reason === 'cancelled') return undefined;
  if (reason === 'wrongPassword' && isChildLogin(login)) return { title: 'wrongPassword', text: 'wrongPasswordChild' };
  if (reason === 'offline' && provider) {
    const { text } = PROVIDERS[provider];
    return { title: 'NoInternetConnection', text: `NoInternet${text}${doing === 'signup' ? 'SignUp' : ''}Action` };
  }
  const advice = during[doing]?.[reason] ?? usual[reason];
  const maker = provider ?? providerOf(refused);
  const fill = {
    ...(reason === 'deleted' && {
      // On the first day the count says one more than anybody has.
      '{y}': Math.min(30, status?.deletedAccountAt ? daysBetweenDates(status.deletedAccountAt) : 30),
    }),
    ...(maker && { '{{type}}': PROVIDERS[maker].name }),
  };
  return Object.keys(fill).length ? { ...advice, fill } : advice;
}
