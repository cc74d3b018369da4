import type { ComponentType } from 'react';

import { pendingSignUp } from '../../cloud/accounts.ts';
import { resumeSignIn } from '../../cloud/accountsProvider';
import { appSheet } from '../../components/alerts/appSheets.tsx';
import { later } from '../../components/loaders/later.tsx';
import { proofs } from '../../session/proof.ts';
import { kept } from '../../state/kept.ts';
import { MainContext, mainReducer, useMain } from '../../state/main.ts';
import { useStore } from '../../state/store.ts';
import { useStory } from '../../state/story.ts';
import type * as Sheets from './AuthSheets.tsx';

/** Their code comes when the first one is wanted. */
const sheet = (pick: (sheets: typeof Sheets) => ComponentType) =>
  later(async () => ({ default: pick(await import('./AuthSheets.tsx')) }));

const useFormWanted = () => useStory(({ loginModal, signupModal }) => loginModal || signupModal);
const useCodeWanted = () => useMain(({ userVerificationModal }) => userVerificationModal);
const useConfirmWanted = () => useMain(({ addressToConfirm }) => addressToConfirm !== null);
const useProofWanted = () => useStore(proofs, ({ length }) => length > 0);

/** For signing in and up, for the code that confirms a sign-up or an address, and for showing who is there. */
export const authSheets = [
  appSheet(
    useFormWanted,
    sheet(({ AccountSheet }) => AccountSheet),
  ),
  appSheet(
    useCodeWanted,
    sheet(({ Otp }) => Otp),
  ),
  appSheet(
    useConfirmWanted,
    sheet(({ ConfirmAddress }) => ConfirmAddress),
  ),
  appSheet(
    useProofWanted,
    sheet(({ ProofSheet }) => ProofSheet),
  ),
];

/** Lets in whoever comes back from a provider's page to a new start of the app, or tells them why not. */
async function finishWithProvider(): Promise<void> {
  const answer = await resumeSignIn();
  if (!answer) return;
  const [{ arrive }, { explain }] = await Promise.all([import('./entering.ts'), import('./explain.ts')]);
  const refused = await arrive(answer, 'login');
  if (refused) await explain(refused, { doing: 'login' });
}

/** A sign-up that still waits for its code goes on: looking into the mail has closed many a page. */
async function resumeSignUp(): Promise<void> {
  const signupUserData = await pendingSignUp.get();
  const { awsUser, userVerificationModal } = MainContext.get();
  if (!signupUserData || awsUser || userVerificationModal) return;
  mainReducer({ type: 'SIGNUP_USER_DATA', signupUserData });
  mainReducer({ type: 'SET_USER_VERIFICATION_MODAL', userVerificationModal: true });
}

/** The same for the code that confirms an address. */
async function resumeConfirming(): Promise<void> {
  const addressToConfirm = await kept.addressToConfirm.get();
  const { email, email_verified } = MainContext.get().auth?.attributes ?? {};
  if (addressToConfirm && addressToConfirm === email && !email_verified)
    mainReducer({ type: 'CONFIRM_ADDRESS', addressToConfirm });
}

/** Takes up what somebody had begun when the app or page closed. */
export function resumeSigningIn(): void {
  finishWithProvider().catch((error: unknown) => console.warn('A sign-in has to begin anew.', error));
  resumeSignUp().catch((error: unknown) => console.warn('A sign-up has to begin anew.', error));
  resumeConfirming().catch((error: unknown) => console.warn('The address waits until the next time.', error));
}
