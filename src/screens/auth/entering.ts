/*
 * Carries out each way of signing in and up, and answers with undefined on success or with the
 * refusal to explain. The sign-ins and the last step of a sign-up pass the service's answer to
 * `arrive`, which opens the session and closes the sheets. Beginning or resuming a sign-up ends in
 * `askForCode` instead, which stores the pending login and opens the code dialog; `finishSignUp`
 * then takes the code and closes that dialog. Requests run inside `online`, and the pages learn of
 * progress through the main and story state.
 */
import {
  confirm,
  resendCode,
  signIn,
  signUp,
  type PendingSignUp,
  type Reason,
  type Refused,
  type SignedIn,
} from '../../cloud/accounts.ts';
import { signInWithDevice } from '../../cloud/accountsDevice.ts';
import { signInWith, type Provider } from '../../cloud/accountsProvider';
import { __verifyMFAUser } from '../../cloud/accountsSecurity.ts';
import { getLanguage, Strings } from '../../i18n/index.ts';
import { whoInvited } from '../../navigation/arrivals.ts';
import { routes } from '../../navigation/routes.ts';
import { online } from '../../session/proof.ts';
import { enterSession } from '../../session/session.ts';
import { mainReducer, type DirectoryUser, type MainState } from '../../state/main.ts';
import { storyReducer, updateStoryStateValues } from '../../state/story.ts';
import { forgetDeviceKey, lacksDeviceKey, offerDeviceKey } from './deviceKey.ts';

export const closeSheets = (): void => updateStoryStateValues({ loginModal: false, signupModal: false });

/** Opens the app for somebody whom the account service has let in; what else came with that is theirs to see then. */
export async function arrive(answer: SignedIn, how: MainState['trackFA']): Promise<Refused | undefined> {
  if (!answer.ok) return answer;
  // Stored before the session opens, so it is already there for whatever the entry sets off. It is
  // null for a sign-in with the device's key.
  mainReducer({ type: 'TRACK_FB', trackFA: how });
  // The service may have said yes and the session still not open. The sheets then stay, and the
  // caller gets a refusal like any other.
  if ((await enterSession()) !== 'signedIn') return { ok: false, reason: 'server' };
  closeSheets();
  return undefined;
}

export async function enterWithPassword(
  login: string,
  password: string,
  newPassword?: string,
): Promise<Refused | undefined> {
  const refused = await arrive(await online(() => signIn(login, password, newPassword)), 'login');
  // Not awaited, so the caller has its answer while the question about a device key may still be
  // open. An error there ends in a warning and doesn't undo the sign-in.
  if (!refused)
    offerDeviceKey(login).catch((error: unknown) =>
      console.warn('This device cannot take the place of the password.', error),
    );
  return refused;
}

/** The second step of a sign-in. */
export async function enterWithFactor(waiting: DirectoryUser, code: string): Promise<Refused | undefined> {
  return arrive(await online(() => __verifyMFAUser(waiting, code)), 'login');
}

export const enterWithProvider = async (provider: Provider): Promise<Refused | undefined> =>
  arrive(await online(() => signInWith(provider, getLanguage(), routes.LoginScreen.address)), 'login');

export async function enterWithDevice(): Promise<Refused | undefined> {
  // Settles on the device itself whether there is a key to look for, so without one no request
  // goes out.
  const lacking = await lacksDeviceKey();
  if (lacking) return { ok: false, reason: lacking };
  const refused = await arrive(await online(() => signInWithDevice(Strings.login)), null);
  // Browsers don't say whether there was no key or nobody wanted to use it.
  const offerAnew: Reason[] = ['noDeviceKey', 'cancelled'];
  // Removing the note lets `offerDeviceKey` ask again after the next password. Other refusals,
  // such as 'server', leave it in place, and the key can be tried again.
  if (refused && offerAnew.includes(refused.reason)) await forgetDeviceKey();
  return refused;
}

/** Asks for the code that has been sent. */
export function askForCode(signupUserData: PendingSignUp): void {
  closeSheets();
  // The data goes in before the dialog is opened, so that the dialog finds it there.
  mainReducer({ type: 'SIGNUP_USER_DATA', signupUserData });
  mainReducer({ type: 'SET_USER_VERIFICATION_MODAL', userVerificationModal: true });
}

export async function beginSignUp(login: string, password: string, name: string): Promise<Refused | undefined> {
  const answer = await online(() => signUp(login, password, name, getLanguage()));
  if (!answer.ok) return answer;
  askForCode({ username: login, password });
  return undefined;
}

/** For a sign-up that was left without its code. */
export async function resumeSignUp(pending: PendingSignUp): Promise<Refused | undefined> {
  // With 'tooMany' no new code goes out, yet the dialog opens all the same.
  const answer = await online(() => resendCode(pending.username));
  // After so many codes the last one is still good.
  if (!answer.ok && answer.reason !== 'tooMany') return answer;
  askForCode(pending);
  return undefined;
}

export async function finishSignUp(pending: PendingSignUp, code: string): Promise<Refused | undefined> {
  const answer = await online(async () => confirm(pending, code, await whoInvited()));
  const refused = await arrive(answer, 'signup');
  // The dialog is still open at this point, so after a wrong code another can be typed.
  if (refused) return refused;
  mainReducer({ type: 'SET_USER_VERIFICATION_MODAL', userVerificationModal: false });
  // `arrive` has already turned away an answer that isn't ok; the check is repeated because the
  // compiler can't tell that from `refused`.
  if (answer.ok && 'invited' in answer && answer.invited) storyReducer({ type: 'WELCOME_BANNER', welcomeBanner: true });
  return undefined;
}
