import { useEffect, useEffectEvent, useState } from 'react';

import { documentOf } from '../cloud/documents.ts';
import { toAPI } from '../cloud/records.ts';
import { RequestFailure } from '../cloud/request.ts';
import { serverUrl } from '../device/config.ts';
import { randomId } from '../device/ids.ts';
import type { ItemOf } from '../graphql/records.ts';
import type { MutationInput } from '../graphql/types.ts';
import { sortData, type ApiResult } from '../lib/records.ts';
import { MainContext, mainReducer, useMain } from '../state/main.ts';
import { getCurrentIsoDate } from './dates.ts';
import { useFresh } from './fresh.ts';
import { read } from './public.ts';
import { useList, useWhole, type Listed, type ReadList } from './read.ts';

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

/** This list comes whole. */
const redeemedBy = (userId: string) => ({ userId, limit: 5000 });

/** All that the person has paid for. */
export const useRedeemed = (): ReadList<ItemOf<'narevoRedeemedByUser'>> =>
  useList('narevoRedeemedByUser', redeemedBy(useMain(({ awsUser }) => awsUser?.id) ?? ''));

/** Reads again what stars somebody has and what they have bought; lists and balances follow. */
export async function readStars(): Promise<void> {
  const { appoloClient: client, awsUser } = MainContext.get();
  if (!client || !awsUser) return;
  const { id: userId } = awsUser;
  const fetchPolicy = 'network-only';
  const [{ data }] = await Promise.all([
    client.query({ query: documentOf('narevoRewardBalanceByUser'), variables: { userId }, fetchPolicy }),
    client.query({ query: documentOf('narevoRedeemedByUser'), variables: redeemedBy(userId), fetchPolicy }),
  ]);
  const stars = data?.NarevoRewardBalanceByUser?.items[0]?.starBalance;
  if (stars != null) mainReducer({ type: 'SET_REWARD_BALANCE', payload: stars });
}

type Redemption = 'createNarevoUserRedeem' | 'createNarevoUserArRedeem';

/** Pays with stars; the server knows the price. What the person has then is read again. */
export async function redeem<Name extends Redemption>(
  name: Name,
  what: Pick<MutationInput[Name], 'rewardId' | 'eBookThemeId' | 'storybookId' | 'recipientEmail'>,
): Promise<ApiResult> {
  const now = getCurrentIsoDate();
  const userId = MainContext.get().awsUser!.id;
  const bought = await toAPI(name, { input: { id: randomId(), userId, created: now, modified: now, ...what } });
  // Stars may have been spent on another device, which a refusal is the first to tell.
  const lacks = !bought.success && bought.error instanceof RequestFailure && bought.error.code === 'notEnoughStars';
  if (bought.success || lacks) await readStars().catch(() => undefined);
  return bought;
}

/** Pays for a gift, which goes to an e-mail address. */
export const buyGift = (rewardId: string, recipientEmail: string): Promise<ApiResult> =>
  redeem('createNarevoUserRedeem', { rewardId, recipientEmail });

/** Stars that somebody who was invited brings. */
const starsForJoining = 5;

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
  const redeemed = useRedeemed();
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
