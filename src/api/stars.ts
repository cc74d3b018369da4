import { useEffect } from 'react';

import { mainReducer, useMain } from '../state/main.ts';
import { useList } from './read.ts';

/** Keeps the balance that the app shows the one that the server has. Gives it, and the way to read it again. */
export function useFetchNarevoStar(): { balance: number; again: () => void } {
  const userId = useMain(({ awsUser }) => awsUser?.id) ?? '';
  const shown = useMain(({ rewardBalance }) => rewardBalance);
  const { items, again } = useList('narevoRewardBalanceByUser', { userId });
  const balance = items.find((item) => item.userId === userId)?.starBalance;
  useEffect(() => {
    if (balance != null) mainReducer({ type: 'SET_REWARD_BALANCE', payload: balance });
  }, [balance]);
  return { balance: balance ?? shown, again };
}
