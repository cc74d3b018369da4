import { useIsFocused } from '@react-navigation/native';
import { lazy, Suspense, useEffect, useState } from 'react';

import { useFetchNarevoStar } from '../../api/stars.ts';
import { lazyImport } from '../../device/lazyImport.ts';
import { arrived } from '../../navigation/arrivals.ts';
import { useLeavingApp } from '../../session/useLeavingApp.ts';
import { useStory } from '../../state/story.ts';
import { useAppUpdateFunction } from './useAppUpdateFunction.ts';

const WelcomeBonusPopup = lazy(() => lazyImport(() => import('./WelcomeBonusPopup.tsx')));

/** What a visit begins with: a look for a newer app and for the person's stars, and a greeting for who was invited. */
export default function Visit() {
  useAppUpdateFunction();
  useFetchNarevoStar();
  useLeavingApp();
  const welcome = useStory(({ welcomeBanner }) => welcomeBanner);
  // The journal that the invitation was about comes first, however long it is on its way.
  const [settled, setSettled] = useState(false);
  useEffect(() => {
    if (welcome) void arrived().then(() => setSettled(true));
  }, [welcome]);
  const here = useIsFocused();
  return (
    welcome &&
    settled &&
    here && (
      <Suspense fallback={null}>
        <WelcomeBonusPopup />
      </Suspense>
    )
  );
}
