import { useEffect, useState } from 'react';

import { pendingSignUp } from '../../cloud/accounts.ts';
import { providerFailure } from '../../cloud/accountsProvider';
import { later } from '../../components/loaders/later.tsx';
import { proofs } from '../../session/proof.ts';
import { MainContext, mainReducer, useMain } from '../../state/main.ts';
import { useStore } from '../../state/store.ts';
import { useStory } from '../../state/story.ts';

const AuthSheets = later(() => import('./AuthSheets.tsx'));

/** Tells somebody who comes back from a provider's page why they are not signed in. */
async function explainFailure(): Promise<void> {
  const reason = providerFailure();
  if (reason) await (await import('./explain.ts')).explain({ ok: false, reason }, { doing: 'login' });
}

/** A sign-up that still waits for its code goes on: looking into the mail has closed many a page. */
async function resumeSignUp(): Promise<void> {
  const signupUserData = await pendingSignUp.get();
  const { awsUser, userVerificationModal } = MainContext.get();
  if (!signupUserData || awsUser || userVerificationModal) return;
  mainReducer({ type: 'SIGNUP_USER_DATA', signupUserData });
  mainReducer({ type: 'SET_USER_VERIFICATION_MODAL', userVerificationModal: true });
}

/** Where the sheets for signing in, signing up and confirming appear. Their code comes when the first one is wanted. */
export function AuthHost() {
  const inForm = useStory(({ loginModal, signupModal }) => loginModal || signupModal);
  const inProof = useStore(proofs, ({ length }) => length > 0);
  const wanted = useMain(({ userVerificationModal }) => userVerificationModal) || inForm || inProof;
  const [needed, setNeeded] = useState(wanted);
  if (wanted && !needed) setNeeded(true);
  useEffect(() => {
    explainFailure().catch((error: unknown) => console.warn('Nobody is told why a sign-in failed.', error));
    resumeSignUp().catch((error: unknown) => console.warn('A sign-up has to begin anew.', error));
  }, []);
  return needed ? <AuthSheets /> : null;
}
