import { secrets } from '../device/secrets';
import { sessionToken } from '../device/sessionToken';
import { recall, remember } from '../device/tabMemory';
import { kept } from '../state/kept.ts';
import type { DirectoryUser } from '../state/main.ts';
import { send, type FailureName } from './request.ts';

/** Why the account service did not do what was asked; one for each case that a form tells apart. */
export type Reason =
  | Extract<FailureName, 'offline' | 'server' | 'notSignedIn' | 'notAllowed' | 'tooMany'>
  /** Nobody has this address or number. */
  | 'unknown'
  | 'exists'
  | 'invalidLogin'
  | 'wrongPassword'
  | 'weakPassword'
  /** Too many wrong passwords: closed for a quarter of an hour. */
  | 'locked'
  /** The code that was sent at the sign-up has not been entered yet. */
  | 'unconfirmed'
  | 'codeWrong'
  /** An authenticator app shows each code for a while, but it is taken only once. */
  | 'codeUsed'
  /** Too old, or tried too often: a new one has to be sent. */
  | 'codeExpired'
  /** The password was right; now comes what `waitingSignIn` tells. */
  | 'secondFactor'
  /** Signed in for long: a password or code has to show first that it is really them. */
  | 'proofNeeded'
  | 'backupCodesWrong'
  /** Only a code to the address or number opens the account again. */
  | 'resetNeeded'
  /** Somebody else chose the password: sign in with one's own beside it. */
  | 'newPasswordNeeded'
  /** From an earlier system, without any way to sign in yet: a reset gives it a password. */
  | 'legacy'
  | 'deleted'
  /** Made with a provider, and without a password. */
  | 'socialOnly'
  | 'cancelled'
  | 'notOffered'
  /** This device has no key for the account, or no longer. */
  | 'noDeviceKey'
  /** Nor can it have one before it knows a face or finger. */
  | 'noBiometrics';

export interface Refused {
  ok: false;
  reason: Reason;
  /** What the existence check knows of the account, where that explains the refusal. */
  status?: AccountStatus;
}
export type Answer<Result = unknown> = ({ ok: true } & Result) | Refused;
export type SignedIn = Answer<{ user: DirectoryUser }>;

/** The state of the account behind an address or number, as the forms ask for it. */
export interface AccountStatus {
  userExists: boolean;
  /** False for an account that has no way to sign in yet. */
  isCognitoUser: boolean;
  deleted: boolean;
  deletedAccountAt?: string | null;
  uid?: string;
  /** "Google", "Facebook" or "SignInWithApple" for an account without a password. */
  platform?: string;
}

const reasons: Record<string, Reason> = {
  INVALID_LOGIN: 'invalidLogin',
  INVALID_EMAIL: 'invalidLogin',
  INVALID_EMAIL_OR_PASSWORD: 'wrongPassword',
  INVALID_PASSWORD: 'wrongPassword',
  PASSWORD_TOO_SHORT: 'weakPassword',
  PASSWORD_TOO_LONG: 'weakPassword',
  EMAIL_NOT_VERIFIED: 'unconfirmed',
  INVALID_OTP: 'codeWrong',
  OTP_USED: 'codeUsed',
  OTP_EXPIRED: 'codeExpired',
  TOO_MANY_ATTEMPTS: 'codeExpired',
  TOO_MANY_TRIES: 'tooMany',
  TOO_MANY_CODES: 'tooMany',
  INVALID_CODE: 'codeWrong',
  OTP_HAS_EXPIRED: 'codeExpired',
  ACCOUNT_TEMPORARILY_LOCKED: 'tooMany',
  // The sign-in that waited for a code is over, and begins anew.
  TOO_MANY_ATTEMPTS_REQUEST_NEW_CODE: 'notSignedIn',
  INVALID_TWO_FACTOR_COOKIE: 'notSignedIn',
  INVALID_BACKUP_CODE: 'backupCodesWrong',
  PROOF_NEEDED: 'proofNeeded',
  LOCKED: 'locked',
  USER_ALREADY_EXISTS: 'exists',
  CHILD_LOGIN: 'notAllowed',
  NOT_YOURS: 'notAllowed',
  NOT_YOUR_TEAM: 'notAllowed',
  NOT_YOUR_ADDRESS: 'notAllowed',
  ACCOUNT_DELETED: 'deleted',
  RESET_NEEDED: 'resetNeeded',
  NEW_PASSWORD_NEEDED: 'newPasswordNeeded',
  PROVIDER_NOT_FOUND: 'notOffered',
  PASSKEY_NOT_FOUND: 'noDeviceKey',
  AUTHENTICATION_FAILED: 'noDeviceKey',
  // What comes back from a provider's page.
  access_denied: 'cancelled',
  not_signed_in: 'cancelled',
  account_not_linked: 'exists',
};

export const reasonOf = (code: string | null | undefined): Reason | undefined => reasons[code ?? ''];

interface AccountUser {
  id: string;
  name: string;
  email?: string;
  emailVerified?: boolean;
  phone?: string;
  provider?: string;
}

const directoryUser = ({ id, email, emailVerified, phone, provider }: AccountUser): DirectoryUser => ({
  username: id,
  attributes: {
    sub: id,
    ...(email && { email, email_verified: emailVerified ?? false }),
    ...(phone && { phone_number: phone, phone_number_verified: true }),
    ...(provider && { identities: [{ providerName: provider }] }),
  },
});

/** On a phone, what a browser keeps as a cookie between a question and its answer. */
let challenge = '';
/** On a phone, what shows that somebody has been signed in on it before. It opens nothing. */
const KNOWN = 'device';

/** One request to the account service. A session that comes with the answer is kept. */
export async function ask<Result = unknown>(
  path: string,
  body?: object,
  more: Record<string, string> = {},
): Promise<Answer<Result>> {
  let response: Response;
  const known = await secrets.get(KNOWN);
  try {
    response = await send(path, {
      method: body ? 'POST' : 'GET',
      headers: {
        ...(body && { 'content-type': 'application/json' }),
        ...(challenge && { 'x-challenge': challenge }),
        ...(known && { 'x-device': known }),
        ...more,
      },
      ...(body && { body: JSON.stringify(body) }),
    });
  } catch {
    return { ok: false, reason: 'offline' };
  }
  const token = response.headers.get('set-auth-token');
  if (token) await sessionToken.set(token);
  challenge = response.headers.get('x-challenge') ?? challenge;
  const device = response.headers.get('x-device');
  if (device) await secrets.set(KNOWN, device);
  const answer = (await response.json().catch(() => ({}))) as object | null;
  if (response.ok) return { ok: true, ...answer } as Answer<Result>;
  const { code } = (answer ?? {}) as { code?: string };
  const byStatus: Record<number, Reason> = { 401: 'notSignedIn', 429: 'tooMany' };
  return { ok: false, reason: reasonOf(code) ?? byStatus[response.status] ?? 'server' };
}

/** On a phone, the token of the session that somebody has left and the server doesn't know of yet. */
const LEFT = 'leftSession';
let telling: Promise<Answer> | undefined;

async function tellSignOut(): Promise<Answer> {
  const [device, token] = await Promise.all([kept.signingOut.get(), secrets.get(LEFT)]);
  const answer = await ask('/api/auth/sign-out', { device }, token ? { authorization: `Bearer ${token}` } : {});
  if (answer.ok) await Promise.all([kept.signingOut.remove(), secrets.remove(LEFT)]);
  return answer;
}
const finishSignOut = (): Promise<Answer> => (telling ??= tellSignOut().finally(() => (telling = undefined)));

/** A request that ends with somebody signed in. */
export async function enter(path: string, body: object): Promise<SignedIn & { invited?: boolean }> {
  // Its late answer would take a browser's new session away.
  await telling;
  if (await secrets.get(LEFT)) await finishSignOut();
  const answer = await ask<{ user?: AccountUser; invited?: boolean }>(path, body);
  if (!answer.ok) return answer;
  await kept.signingOut.remove();
  return answer.user ? { ...answer, user: directoryUser(answer.user) } : { ok: false, reason: 'secondFactor' };
}

export const accountStatus = (login: string): Promise<Answer<AccountStatus>> => ask('/v1/verify', { userId: login });

/** Why a person with such an account can't go on with a password. */
function obstacle({ userExists, deleted, isCognitoUser, platform = 'narevo' }: AccountStatus): Reason | undefined {
  if (!userExists) return 'unknown';
  if (deleted) return 'deleted';
  if (!isCognitoUser) return 'legacy';
  return platform === 'narevo' ? undefined : 'socialOnly';
}

/** The server refuses everybody alike; the state of the account tells what to do about it. */
async function explained(refused: Refused, login: string): Promise<Refused> {
  const status = await accountStatus(login);
  return status.ok ? { ok: false, reason: obstacle(status) ?? refused.reason, status } : refused;
}

/** A sign-up that waits for its code. */
export interface PendingSignUp {
  username: string;
  /** Empty once a browser has opened the page anew: then the person has to type it again. */
  password: string;
}
const PENDING = 'userTempData';
/** A phone keeps both encrypted. A browser keeps the password as long as the page, and the login as long as the tab. */
export const pendingSignUp = {
  get: async (): Promise<PendingSignUp | null> => {
    const kept = JSON.parse((await secrets.get(PENDING)) ?? 'null') as PendingSignUp | null;
    const login = recall<Pick<PendingSignUp, 'username'>>(PENDING);
    return kept ?? (login ? { ...login, password: '' } : null);
  },
  set: async (pending: PendingSignUp): Promise<void> => {
    remember(PENDING, { username: pending.username });
    await secrets.set(PENDING, JSON.stringify(pending));
  },
  drop: async (): Promise<void> => {
    remember(PENDING, null);
    await secrets.remove(PENDING);
  },
};

/** Logins are written as `loginOf` gives them. A code is on its way when this succeeds. */
export async function signUp(login: string, password: string, name: string, language: string): Promise<Answer> {
  const answer = await ask('/api/auth/sign-up/email', { email: login, password, name, language });
  if (answer.ok) await pendingSignUp.set({ username: login, password });
  return !answer.ok && answer.reason === 'exists' ? explained(answer, login) : answer;
}

export const resendCode = (login: string): Promise<Answer> =>
  ask('/api/auth/email-otp/send-verification-otp', { email: login, type: 'email-verification' });

/** Who invited the new person, and the team that they were asked to join. */
export interface Invitation {
  invitedBy?: string | undefined;
  team?: string | undefined;
}

/** Confirms a sign-up and signs in. `invited` tells that somebody's invitation has been recorded. */
export async function confirm(
  { username, password }: PendingSignUp,
  code: string,
  invitation: Invitation = {},
): Promise<SignedIn & { invited?: boolean }> {
  let answer = await enter('/api/auth/email-otp/verify-email', { email: username, password, otp: code, ...invitation });
  // Confirmed before, when the answer got lost.
  if (!answer.ok && answer.reason === 'exists') answer = await signIn(username, password);
  if (answer.ok) await pendingSignUp.drop();
  return answer;
}

/** `newPassword` goes with a password that somebody else chose, and replaces it. */
export async function signIn(login: string, password: string, newPassword?: string): Promise<SignedIn> {
  const answer = await enter('/api/auth/sign-in/email', { email: login, password, newPassword });
  return !answer.ok && (answer.reason === 'wrongPassword' || answer.reason === 'deleted')
    ? explained(answer, login)
    : answer;
}

/** Sends a code with which `reset` takes a new password. */
export async function forgot(login: string): Promise<Answer> {
  const status = await accountStatus(login);
  if (status.ok) {
    const reason = obstacle(status);
    if (reason && reason !== 'legacy') return { ok: false, reason, status };
    // Strangers may have used up the questions about an account, but not the codes of its owner's devices.
  } else if (status.reason !== 'tooMany') return status;
  return ask('/api/auth/email-otp/request-password-reset', { email: login });
}

export const reset = (login: string, code: string, password: string): Promise<Answer> =>
  ask('/api/auth/email-otp/reset-password', { email: login, otp: code, password });

/** Other devices are signed out, and have to enrol again. */
export const changePassword = (currentPassword: string, newPassword: string): Promise<Answer> =>
  ask('/api/auth/change-password', { currentPassword, newPassword, revokeOtherSessions: true });

/** Sends a code to another address or number of the signed-in person, which becomes theirs with `confirmContact`. */
export const changeContact = (login: string): Promise<Answer> =>
  ask('/api/auth/email-otp/request-email-change', { newEmail: login });

export const confirmContact = (login: string, code: string): Promise<SignedIn> =>
  enter('/api/auth/email-otp/change-email', { newEmail: login, otp: code });

/** Signs out here, or on every device of the person. Without a network the server hears of it later. */
export async function signOut({ everywhere = false, device = '' } = {}): Promise<Answer> {
  if (everywhere) {
    const ended = await ask('/api/auth/revoke-sessions', {});
    if (!ended.ok) return ended;
  }
  const token = await sessionToken.get();
  if (token) await secrets.set(LEFT, token);
  const noted = kept.signingOut.set(device || 'true');
  await noted.catch((error: unknown) => console.warn('The server hears of this sign-out now or not at all.', error));
  await sessionToken.set(null);
  return finishSignOut();
}

/** Who is signed in, as the server says; null for nobody. */
export async function currentSession(): Promise<Answer<{ user: DirectoryUser | null }>> {
  if (await kept.signingOut.get()) {
    await finishSignOut();
    return { ok: true, user: null };
  }
  const answer = await ask<{ user?: AccountUser }>('/api/auth/get-session');
  return answer.ok ? { ok: true, user: answer.user ? directoryUser(answer.user) : null } : answer;
}
