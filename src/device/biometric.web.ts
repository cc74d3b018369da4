import type { Biometrics, DeviceAnswer } from './biometric';
import type { CreationQuestion, Question } from './biometricKey.ts';

export type { Biometrics, DeviceAnswer };

/** Browsers don't tell how the device knows its owner, only whether it does. */
export async function biometrics(): Promise<Biometrics | undefined> {
  const able =
    typeof PublicKeyCredential === 'function' &&
    (await PublicKeyCredential.isUserVerifyingPlatformAuthenticatorAvailable());
  return able ? { method: 'Fingerprint', enrolled: true } : undefined;
}

const answerOf = (credential: Credential | null): DeviceAnswer =>
  credential ? { answer: (credential as PublicKeyCredential).toJSON() } : { reason: 'cancelled' };

/** Makes a passkey; the browser asks the person itself. */
export async function createDeviceKey(
  question: CreationQuestion,
  _origin: string,
  _prompt: string,
): Promise<DeviceAnswer> {
  const publicKey = PublicKeyCredential.parseCreationOptionsFromJSON(
    question as PublicKeyCredentialCreationOptionsJSON,
  );
  return answerOf(await navigator.credentials.create({ publicKey }).catch(() => null));
}

/** Browsers don't tell apart whether there is no passkey or the person chose none. */
export async function answerWithDeviceKey(question: Question, _origin: string, _prompt: string): Promise<DeviceAnswer> {
  const publicKey = PublicKeyCredential.parseRequestOptionsFromJSON(question);
  return answerOf(await navigator.credentials.get({ publicKey }).catch(() => null));
}
