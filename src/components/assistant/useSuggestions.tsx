import { useState, type ReactNode } from 'react';

import { useJournal } from '../../api/journals.ts';
import { readStars } from '../../api/stars.ts';
import { checkIfFreeTrialAvailable } from '../../lib/freeTrial.ts';
import { isOnline } from '../../messages/isOnline.ts';
import { ConfigContext } from '../../state/config.ts';
import { MainContext } from '../../state/main.ts';
import { InsufficientStarModal } from './InsufficientStarModal.tsx';
import { SuggestionModal } from './SuggestionModal.tsx';
import type { Wish } from './useSuggestion.ts';

/** Whether a suggestion can be paid for, as far as the app knows. The server decides. */
function canPay(): boolean {
  const { redeemAIStarCount = 0, freeTrialStartDate, freeTrialEndDate } = ConfigContext.get().configApi ?? {};
  const { rewardBalance } = MainContext.get();
  return rewardBalance >= redeemAIStarCount || checkIfFreeTrialAvailable(freeTrialStartDate, freeTrialEndDate);
}

export interface Suggestions {
  /** Has words of a moment in the journal written anew. */
  suggest: (wish: Omit<Wish, 'storyId'>) => Promise<void>;
  /** What it opens. It stands anywhere in the page that uses this. */
  modals: ReactNode;
}

export function useSuggestions(storyId: string): Suggestions {
  const [wish, setWish] = useState<Wish>();
  const [lacking, setLacking] = useState<boolean>();
  const lack = () => {
    setWish(undefined);
    setLacking(true);
  };
  const suggest = async (wanted: Omit<Wish, 'storyId'>) => {
    if (!isOnline()) return;
    // Nobody is told that stars are missing by what was known an hour ago.
    if (!canPay()) await readStars().catch(() => undefined);
    if (canPay()) setWish({ ...wanted, storyId });
    else lack();
  };
  return {
    suggest,
    modals: (
      <>
        <SuggestionModal wish={wish} onTurn={setWish} onLacking={lack} />
        {lacking !== undefined && <Lacking storyId={storyId} visible={lacking} onClose={() => setLacking(false)} />}
      </>
    ),
  };
}

function Lacking({ storyId, ...shown }: { storyId: string; visible: boolean; onClose: () => void }) {
  const { record } = useJournal(storyId);
  return <InsufficientStarModal journal={record} {...shown} />;
}
