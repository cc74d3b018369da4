import { _getCurrentUser, type CurrentUserRecord } from '../api/users.ts';
import { parseJson } from '../api/text.ts';
import { clearClient, openClient } from '../cloud/client.ts';
import { forgetMediaAddresses } from '../cloud/mediaAddresses.ts';
import { storage } from '../device/storage.ts';
import { MainContext, mainReducer } from '../state/main.ts';
import { resetStores } from '../state/resetStores.ts';

const KEY = 'CurrentUser';

/** Settings of the device, which stay when a person leaves. */
const ofTheDevice = ['custom_username', 'introViewed', 'darkMode', 'LanguageSelected', 'DeviceToken', 'IOS_NOTIFY'];

async function publish({ auth, dynamoUser }: CurrentUserRecord): Promise<void> {
  await storage.set(KEY, JSON.stringify({ auth, dynamoUser }));
  mainReducer({ type: 'SET_LOGIN', auth });
  mainReducer({ type: 'SET_AWS_USER', awsUser: dynamoUser });
}

async function open(person: string): Promise<void> {
  mainReducer({ type: 'SET_APPOLO_CLIENT', payload: await openClient(person) });
}

/**
 * Opens the app for whoever used it last, from the device's memory alone: neither a slow nor a missing network
 * keeps a person from their journals. What the server says comes after (`refreshSession`).
 */
export async function openSession(): Promise<void> {
  const known = parseJson<CurrentUserRecord>(await storage.get(KEY));
  await open(known?.dynamoUser.id ?? '');
  if (!known) return;
  mainReducer({ type: 'SET_LOGIN', auth: known.auth });
  mainReducer({ type: 'SET_AWS_USER', awsUser: known.dynamoUser });
}

export type SessionState = 'signedIn' | 'signedOut' | 'unknown';

/** Asks the server who is signed in. Without an answer everything stays as it is. */
export async function refreshSession(): Promise<SessionState> {
  let current: CurrentUserRecord | null;
  try {
    current = await _getCurrentUser();
  } catch {
    return 'unknown';
  }
  const before = MainContext.get().awsUser?.id;
  if (!current) {
    if (before) await forgetPerson();
    return 'signedOut';
  }
  if (before !== current.dynamoUser.id) {
    if (before) await forgetPerson();
    await open(current.dynamoUser.id);
  }
  await publish(current);
  return 'signedIn';
}

/** After a sign-in: the app becomes that person's. */
export async function enterSession(): Promise<SessionState> {
  const state = await refreshSession();
  if (state === 'signedIn') mainReducer({ type: 'SET_DASHBOARD' });
  return state;
}

/** Nothing of the person who leaves stays in memory or on the device. */
export async function forgetPerson(): Promise<void> {
  await clearClient();
  forgetMediaAddresses();
  await storage.clear(ofTheDevice);
  resetStores();
  await open('');
}
