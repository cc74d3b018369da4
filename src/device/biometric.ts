import {
  AuthenticationType,
  hasHardwareAsync,
  isEnrolledAsync,
  supportedAuthenticationTypesAsync,
} from 'expo-local-authentication';
import * as SecureStore from 'expo-secure-store';
import { Platform } from 'react-native';

import { answerQuestion, createKey, type CreationQuestion, type DeviceKey, type Question } from './biometricKey.ts';
import { randomBytes } from './random';

export interface Biometrics {
  /** What the device calls its way to know its owner. */
  method: 'FaceID' | 'Fingerprint';
  /** False while no face or finger has been shown to the device that is good enough for a key. */
  enrolled: boolean;
}

/** How this device can tell its owner; nothing where it can't. */
export async function biometrics(): Promise<Biometrics | undefined> {
  if (!(await hasHardwareAsync())) return undefined;
  const methods = await supportedAuthenticationTypesAsync();
  return {
    method: methods.includes(AuthenticationType.FACIAL_RECOGNITION) ? 'FaceID' : 'Fingerprint',
    // Many Android phones know a face only well enough to unlock themselves.
    enrolled: Platform.OS === 'android' ? SecureStore.canUseBiometricAuthentication() : await isEnrolledAsync(),
  };
}

const name = 'deviceKey';
/** The system gives the key out only after it has recognised the person, and drops it when faces or fingers are added. */
const guarded = (authenticationPrompt: string): SecureStore.SecureStoreOptions => ({
  keychainService: name,
  requireAuthentication: true,
  keychainAccessible: SecureStore.WHEN_PASSCODE_SET_THIS_DEVICE_ONLY,
  authenticationPrompt,
});

/** What the server gets for its question, or why it gets nothing. */
export type DeviceAnswer = { answer: object } | { reason: 'cancelled' | 'noDeviceKey' };

/** Makes this device's key and the answer that introduces it to the server. */
export async function createDeviceKey(
  question: CreationQuestion,
  origin: string,
  prompt: string,
): Promise<DeviceAnswer> {
  const { key, answer } = createKey(question, origin, randomBytes(48));
  try {
    await SecureStore.deleteItemAsync(name, { keychainService: name });
    await SecureStore.setItemAsync(name, JSON.stringify(key), guarded(prompt));
    return { answer };
  } catch {
    return { reason: 'cancelled' };
  }
}

/** Answers the server with this device's key, once the device has recognised its owner. */
export async function answerWithDeviceKey(question: Question, origin: string, prompt: string): Promise<DeviceAnswer> {
  try {
    const stored = await SecureStore.getItemAsync(name, guarded(prompt));
    return stored
      ? { answer: answerQuestion(question, origin, JSON.parse(stored) as DeviceKey) }
      : { reason: 'noDeviceKey' };
  } catch {
    return { reason: 'cancelled' };
  }
}
