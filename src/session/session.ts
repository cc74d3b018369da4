import { _getCurrentUser, saveNarevoMobileDevice } from '../api/users.ts';
import { trackFAEvent } from '../cloud/analytics.ts';
import { clearClient, openClient } from '../cloud/client.ts';
import { forgetMediaAddresses } from '../cloud/mediaAddresses.ts';
import { noteAddress } from '../device/links';
import { pushToken } from '../device/push';
import { sessionToken } from '../device/sessionToken';
import { claimPage } from '../device/tabMemory';
import { withRetry } from '../device/withRetry.ts';
import { showFailure } from '../messages/showFailure.ts';
import { startOver } from '../navigation/navigation.ts';
import type { RouteName } from '../navigation/routes.ts';
import { forgetPersonal, isFirstStart, kept } from '../state/kept.ts';
import { MainContext, mainReducer, type CurrentUserRecord, type SignedInUser } from '../state/main.ts';
import { resetStores } from '../state/resetStores.ts';
import { SearchContext } from '../state/search.ts';
import { newestOf } from './myself.ts';

function publish({ auth, dynamoUser }: CurrentUserRecord): void {
  claimPage(dynamoUser.id);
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
  const [known, isFirst] = await Promise.all([kept.currentUser.get(), isFirstStart()]);
  // An iPhone keeps the token of an app that is deleted, and whoever installs it again may be somebody else.
  if (isFirst) await sessionToken.set(null);
  await open(known?.dynamoUser.id ?? '');
  if (known) publish(known);
}

export type SessionState = 'signedIn' | 'signedOut' | 'unknown';

let answered = false;

/** Whether the server has said who is here since the app was opened. */
export const isSessionKnown = (): boolean => answered;

/** Somebody is leaving. */
let forgetting: Promise<void> | undefined;
/** How often somebody has left: an answer that was on its way by then still speaks of them. */
let departures = 0;

/** Milliseconds that somebody who has signed up waits for the journal from before. */
const patience = 1000;

async function ask(): Promise<SessionState> {
  const leftBefore = departures;
  let current: CurrentUserRecord | null;
  try {
    current = await _getCurrentUser();
  } catch {
    return 'unknown';
  }
  answered = true;
  if (departures !== leftBefore) return 'signedOut';
  const before = MainContext.get().awsUser?.id;
  const isNew = before !== current?.dynamoUser.id;
  const leaves = forgetting !== undefined;
  if (before && isNew) await forgetPerson();
  if (before && !current && !leaves) showFailure('notSignedIn');
  if (!current) return 'signedOut';
  if (isNew) await open(current.dynamoUser.id);
  current = { ...current, dynamoUser: newestOf(current.dynamoUser) };
  // A full device lets people in all the same; it only doesn't know them the next time.
  await kept.currentUser.set(current).catch((error: unknown) => console.warn('Not kept.', error));
  publish(current);
  const takenOver = takeOverJournal(current.dynamoUser);
  if (isNew) {
    // Home shows it from the first moment, unless it keeps them waiting.
    await Promise.race([takenOver, new Promise((resolve) => setTimeout(resolve, patience))]);
    welcome(current);
  }
  return 'signedIn';
}

let asking: Promise<SessionState> | undefined;

/** Asks the server who is signed in, and makes the app theirs. Without an answer everything stays as it is. */
export const refreshSession = (): Promise<SessionState> => (asking ??= ask().finally(() => (asking = undefined)));

/** Asks until the server has said who is here: a browser may have forgotten somebody who is still signed in. */
export const findSession = (): Promise<void> =>
  withRetry(async () => {
    if ((await refreshSession()) === 'unknown') throw new Error('The server does not say who is here.');
  });

/** Asks anew after a sign-in: an answer that was on its way before wouldn't know of it. */
export async function enterSession(): Promise<SessionState> {
  await asking;
  return refreshSession();
}

/** Somebody has just signed in: they begin at home, and with a code if nobody vouches for their address. */
function welcome({ auth: { attributes }, dynamoUser }: CurrentUserRecord): void {
  const { trackFA } = MainContext.get();
  if (trackFA) trackFAEvent(trackFA, { userId: dynamoUser.id });
  mainReducer({ type: 'TRACK_FB', trackFA: null });
  if (attributes?.email && !attributes.email_verified)
    mainReducer({ type: 'CONFIRM_ADDRESS', addressToConfirm: attributes.email });
  startOver('DashBoard');
}

/** The journal from before somebody had an account. The page may have ended right after they signed in. */
async function takeOverJournal(person: SignedInUser): Promise<void> {
  // Its code comes only for somebody who chose one.
  if (!SearchContext.get().guestStories) return;
  await import('./guestJournal.ts')
    .then(({ saveGuestJournal }) => saveGuestJournal(person))
    .catch((error: unknown) => console.warn('The chosen journal has to wait.', error));
}

/** Has this device get the person's messages, wherever they are allowed. */
export async function registerDevice(): Promise<void> {
  const token = await pushToken();
  const userId = MainContext.get().awsUser?.id;
  if (!token || !userId || ((await kept.pushToken.get()) === token && (await kept.pushDevice.get()))) return;
  const saved = await saveNarevoMobileDevice(token, userId);
  // Whoever comes next on this device has it registered anew.
  if (!saved.success || MainContext.get().awsUser?.id !== userId) return;
  await kept.pushToken.set(token);
  await kept.pushDevice.set(saved.data.id);
}

/** A new password ends the messages to all devices of its person: somebody else may have one. This one goes on. */
export async function registerAgain(): Promise<void> {
  await kept.pushDevice.remove();
  await registerDevice();
}

async function forget(next: RouteName): Promise<void> {
  departures++;
  await clearClient();
  forgetMediaAddresses();
  await forgetPersonal();
  claimPage('');
  // The page may be read anew before the next one has an address, and nothing leads back to what was open.
  noteAddress('/');
  resetStores();
  startOver(next);
  await open('');
}

/**
 * Nothing of the person who leaves stays in memory or on the device, but for work that would be lost. The app begins
 * again with a page for visitors. An answer may say that the session is over while its person is leaving already.
 */
export const forgetPerson = (next: RouteName = 'PreAuthScreen'): Promise<void> =>
  (forgetting ??= forget(next).finally(() => (forgetting = undefined)));
