import { useEffect } from 'react';

import { useList } from './read.ts';
import { mainReducer, useMain } from '../state/main.ts';

/** Keeps the balance that the app shows the one that the server has. */
export function useFetchNarevoStar(): void {
  const userId = useMain(({ awsUser }) => awsUser?.id) ?? '';
  const { items } = useList('narevoRewardBalanceByUser', { userId });
  const balance = items.find((item) => item.userId === userId)?.starBalance;
  useEffect(() => {
    if (balance != null) mainReducer({ type: 'SET_REWARD_BALANCE', payload: balance });
  }, [balance]);
}
