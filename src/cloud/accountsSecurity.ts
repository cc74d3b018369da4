import type { DirectoryUser } from '../state/main.ts';
import { ask, enter, type Answer, type SignedIn } from './accounts.ts';

/** Ways to get the codes that one signs in with, beside the password. */
export const MFA_TYPES = { sms: 'SMS', totp: 'TOTP', disable: 'NOMFA' } as const;
export type MfaType = (typeof MFA_TYPES)[keyof typeof MFA_TYPES];

type Factor = 'SMS_MFA' | 'SOFTWARE_TOKEN_MFA' | 'NOMFA';
const types: Record<Factor, MfaType> = { SMS_MFA: 'SMS', SOFTWARE_TOKEN_MFA: 'TOTP', NOMFA: 'NOMFA' };

/** The sign-in that waits for its second factor on this device; a text message is on its way, if it takes one. */
export async function waitingSignIn(): Promise<Answer<{ auth: DirectoryUser }>> {
  const waiting = await ask<{ login: string; factor: Factor; number?: string; sent?: boolean }>(
    '/api/auth/second-factor/waiting',
  );
  if (!waiting.ok) return waiting;
  const { login, factor, number, sent } = waiting;
  const sending = sent === false ? await ask('/api/auth/two-factor/send-otp', {}) : waiting;
  if (!sending.ok) return sending;
  const challengeParam = number ? { CODE_DELIVERY_DESTINATION: number } : {};
  return { ok: true, auth: { username: login, challengeName: factor, challengeParam } };
}

/** Signs in with the second factor. */
export const __verifyMFAUser = ({ challengeName }: DirectoryUser, code: string): Promise<SignedIn> =>
  enter(`/api/auth/two-factor/${challengeName === 'SMS_MFA' ? 'verify-otp' : 'verify-totp'}`, { code });

/** Which second factor the signed-in person has. */
export async function __getMFAType(): Promise<Answer<{ type: MfaType }>> {
  const answer = await ask<{ factor: Factor }>('/api/auth/second-factor');
  return answer.ok ? { ok: true, type: types[answer.factor] } : answer;
}

/** `isNew` tells that there are backup codes now which nobody has seen. */
export type SwitchedOn = Answer<{ isNew: boolean }>;

/** The secret for an authenticator app. It counts once `confirmApp` has had a code of it. */
export const setUpApp = (): Promise<Answer<{ uri: string; secret: string }>> => ask('/api/auth/second-factor/app', {});
export const confirmApp = (code: string): Promise<SwitchedOn> => ask('/api/auth/second-factor/app/confirm', { code });

/** Sends a code to a number, which becomes the person's own with `confirmSms`, and gets their codes from then on. */
export const setUpSms = (number: string): Promise<Answer> => ask('/api/auth/second-factor/sms', { number });
export const confirmSms = (code: string): Promise<SwitchedOn> => ask('/api/auth/second-factor/sms/confirm', { code });

/** What a code to one's own address or number is for. */
type Purpose = 'confirm' | 'delete' | 'address';
export const sendOwnCode = (purpose: Purpose): Promise<Answer> => ask('/api/auth/own/code', { purpose });
export const checkOwnCode = (purpose: Purpose, code: string): Promise<Answer> =>
  ask('/api/auth/own/code/check', { purpose, code });
export const checkOwnPassword = (password: string): Promise<Answer> => ask('/api/auth/own/password', { password });

type Recovery =
  | { action: 'disable-mfa' }
  | { action: 'mfa-security-codes'; reset: boolean }
  | { action: 'verify-mfa'; username: string; codes: [string, string] };

/** Switches the second factor off, with two backup codes also for somebody who can't sign in; or gives those codes. */
export const MFARecoveryAPI = (record: Recovery): Promise<Answer<{ codes?: string[] }>> => ask('/v1/recover', record);

/** Sends a code to somebody who can't sign in. */
export const sendRecoveryCode = (login: string): Promise<Answer<{ verificationData: string }>> =>
  ask('/v1/restore-account', { action: 'send', [login.startsWith('+') ? 'phone' : 'email']: login });

/** Whether it was this code. What it was sent for can be done within ten minutes, once. */
export async function checkRecoveryCode(verificationData: string, input: string): Promise<Answer> {
  const answer = await ask<{ verified: boolean }>('/v1/restore-account', { action: 'verify', verificationData, input });
  return answer.ok && !answer.verified ? { ok: false, reason: 'codeWrong' } : answer;
}

/** Deletes one's own account after a code, or that of a child of one's own. */
export const __deleteUserAccount = (uid: string): Promise<Answer> => ask('/v1/delete-account', { uid });

/** Brings a deleted account back, after a code to its address or number. */
export const restoreUserAccount = (login: string): Promise<Answer> =>
  ask('/v1/delete-account', { action: 'recover', cognitoUsername: login });
