import { useEffect, useEffectEvent, useState } from 'react';

import { serverUrl } from '../device/config.ts';
import { sortData } from '../lib/records.ts';
import { mainReducer, useMain } from '../state/main.ts';
import { useFresh } from './fresh.ts';
import { read } from './public.ts';
import { useList, useWhole, type Listed } from './read.ts';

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

/** Stars that somebody who was invited brings. */
const starsForJoining = 5;

/** This list comes whole. */
const mostRedeemed = 5000;

/** How stars came, or what they became. */
export interface RewardHistoryEntry {
  id: string;
  created: string;
  stars: number;
  kind: 'joined' | 'theme' | 'gift' | 'room' | Day['reason'];
  /** Who joined, or what was bought. */
  name?: string | null | undefined;
  image?: string | null | undefined;
}

/** What the assistant took in a day, or a welcome brought. */
interface Day {
  reason: 'welcome' | 'suggestion' | 'prompts';
  stars: number;
  at: string;
}

/** Everything that changed the person's balance, the newest first. */
export function useStarHistory(): Listed<RewardHistoryEntry> {
  const userId = useMain(({ awsUser }) => awsUser?.id) ?? '';
  const referrals = useList('narevoReferralsFromUser', { referFromUserId: userId });
  const redeemed = useList('narevoRedeemedByUser', { userId, limit: mostRedeemed });
  useWhole(referrals);
  const [days, setDays] = useState<readonly Day[]>();
  const [failed, setFailed] = useState(false);
  const readDays = () => {
    void read<Day[]>(`${serverUrl()}/v1/stars`).then((reply) => {
      if (reply.success) setDays(reply.data);
      setFailed(!reply.success);
    });
  };
  useFresh(readDays);
  const begin = useEffectEvent(readDays);
  useEffect(() => begin(), [userId]);

  const entries: RewardHistoryEntry[] = [
    ...referrals.items.map(({ id, created, referToUser }): RewardHistoryEntry => ({
      id,
      created: created ?? '',
      stars: starsForJoining,
      kind: 'joined',
      name: referToUser?.fullName,
    })),
    ...redeemed.items.map(
      ({ id, created, redeemedStars, eBookTheme, narevoReward, narevoStorybook }): RewardHistoryEntry => {
        const own = { id, created: created ?? '', stars: -(redeemedStars ?? 0) };
        if (eBookTheme) return { ...own, kind: 'theme', name: eBookTheme.themeName, image: eBookTheme.coverImage };
        if (!narevoReward) return { ...own, kind: 'room', name: narevoStorybook?.name };
        const { rewardName, rewardDescription, rewardImage } = narevoReward;
        const name = [rewardName, rewardDescription].filter(Boolean).join(' ');
        return { ...own, kind: 'gift', name, image: rewardImage };
      },
    ),
    ...(days ?? []).map(({ reason, stars, at }) => ({ id: `${reason} ${at}`, created: at, stars, kind: reason })),
  ];
  return {
    items: sortData(entries, 'created'),
    loading: referrals.loading || redeemed.loading || (!days && !failed),
    failed: referrals.failed || redeemed.failed || failed,
    again: () => {
      referrals.again();
      redeemed.again();
      readDays();
    },
  };
}
