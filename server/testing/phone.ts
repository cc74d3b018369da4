import { randomBytes } from 'node:crypto';

import type { Answer } from '../../src/cloud/accounts.ts';
import {
  answerQuestion,
  createKey,
  type CreationQuestion,
  type DeviceKey,
  type Question,
} from '../../src/device/biometricKey.ts';

/**
 * What a phone gives the app's own client, so that tests can use it against a server:
 * `vi.mock('../../src/device/secrets', () => import('../testing/phone.ts'))`, and the same for its other modules.
 */
export const phone: { url: string; token: string | null; key?: DeviceKey } = { url: '', token: null };

const store = () => {
  const held = new Map<string, string>();
  return {
    get: (name: string) => Promise.resolve(held.get(name) ?? null),
    set: (name: string, value: string) => Promise.resolve(void held.set(name, value)),
    remove: (name: string) => Promise.resolve(void held.delete(name)),
  };
};
export const secrets = store();
export const storage = store();

/** For `react-native`: this phone never sleeps. */
export const AppState = { currentState: 'active', addEventListener: () => ({ remove: () => undefined }) };

export const serverUrl = () => phone.url;
export const appScheme = 'duvozerez://';

export const requestOptions = { credentials: 'omit', headers: { 'x-client': 'app' } } as const;
export const sessionToken = {
  get: () => Promise.resolve(phone.token),
  set: (token: string | null) => Promise.resolve(void (phone.token = token)),
};

export function createDeviceKey(question: CreationQuestion, origin: string) {
  const { key, answer } = createKey(question, origin, randomBytes(48));
  phone.key = key;
  return Promise.resolve({ answer });
}
export const answerWithDeviceKey = (question: Question, origin: string) =>
  Promise.resolve(phone.key ? { answer: answerQuestion(question, origin, phone.key) } : { reason: 'noDeviceKey' });

/** Why the server refused what the app asked for, or 'ok'. */
export async function reason(answer: Promise<Answer>): Promise<string> {
  const given = await answer;
  return given.ok ? 'ok' : given.reason;
}
