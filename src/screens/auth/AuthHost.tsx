import { lazy, Suspense, useEffect, useState } from 'react';

import { providerFailure } from '../../cloud/accountsProvider';
import { useMain } from '../../state/main.ts';
import { useStory } from '../../state/story.ts';

const AuthSheets = lazy(() => import('./AuthSheets.tsx'));

/** Tells somebody who comes back from a provider's page why they are not signed in. */
async function explainFailure(): Promise<void> {
  const reason = providerFailure();
  if (reason) await (await import('./explain.ts')).explain({ ok: false, reason }, { doing: 'login' });
}

/** Where the sheets for signing in, signing up and confirming appear. Their code comes when the first one is wanted. */
export function AuthHost() {
  const inForm = useStory(({ loginModal, signupModal }) => loginModal || signupModal);
  const wanted = useMain(({ userVerificationModal }) => userVerificationModal) || inForm;
  const [needed, setNeeded] = useState(wanted);
  if (wanted && !needed) setNeeded(true);
  useEffect(() => {
    explainFailure().catch((error: unknown) => console.warn('Nobody is told why a sign-in failed.', error));
  }, []);
  return needed ? (
    <Suspense fallback={null}>
      <AuthSheets />
    </Suspense>
  ) : null;
}
