import { answerWithDeviceKey, createDeviceKey, type DeviceAnswer } from '../device/biometric';
import type { CreationQuestion, Question } from '../device/biometricKey.ts';
import { serverUrl } from '../device/config.ts';
import { ask, enter, type Answer, type SignedIn } from './accounts.ts';

const refused = (given: Extract<DeviceAnswer, { reason: string }>) => ({ ok: false, reason: given.reason }) as const;

/**
 * Gives this device a key of its own for the person who has just signed in with a password. It stands behind the
 * device's check of face or finger; `prompt` says there what it is for.
 */
export async function enrolDevice(prompt: string): Promise<Answer> {
  const question = await ask<CreationQuestion>('/api/auth/passkey/generate-register-options');
  if (!question.ok) return question;
  const given = await createDeviceKey(question, serverUrl(), prompt);
  return 'answer' in given ? ask('/api/auth/passkey/verify-registration', { response: given.answer }) : refused(given);
}

/** Signs in with this device's key. */
export async function signInWithDevice(prompt: string): Promise<SignedIn> {
  const question = await ask<Question>('/api/auth/passkey/generate-authenticate-options');
  if (!question.ok) return question;
  const given = await answerWithDeviceKey(question, serverUrl(), prompt);
  return 'answer' in given
    ? enter('/api/auth/passkey/verify-authentication', { response: given.answer })
    : refused(given);
}
