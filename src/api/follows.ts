import { randomId } from '../device/ids.ts';
import { _formatData, type ApiResult } from '../lib/records.ts';
import { useMain } from '../state/main.ts';
import { useUser } from '../state/user.ts';
import { usePending, withPending } from '../sync/pending.ts';
import { writes } from '../sync/writes.ts';
import { getCurrentIsoDate } from './dates.ts';

export interface Follows {
  /** Whether the signed-in person follows somebody. */
  has: (userId: string) => boolean;
  /** Follows somebody, or no longer. The server keeps one follow for each pair, and tells the other person. */
  toggle: (userId: string) => Promise<ApiResult>;
}

/** Whom the signed-in person follows; a list asks once for all of its rows. */
export function useFollows(): Follows {
  const me = useMain(({ awsUser }) => awsUser?.id) ?? '';
  const following = useUser(({ myFollowing }) => myFollowing);
  const startedAt = useUser(({ readAt }) => readAt);
  const { writes: pending } = usePending();
  const items = withPending('NarevoUserfollower', { followerId: me }, { items: following, startedAt }, pending);
  const find = (userId: string) => items.find((item) => item.userId === userId);
  const toggle = (userId: string): Promise<ApiResult> => {
    if (!me || me === userId) return Promise.resolve(_formatData(false, 'notAllowed'));
    const follow = find(userId);
    if (follow)
      return writes.enqueueOptimisticMutation({
        mutationName: 'deleteNarevoUserfollower',
        variables: { id: follow.id! },
      });
    const now = getCurrentIsoDate();
    return writes.enqueueOptimisticMutation({
      mutationName: 'createNarevoUserfollower',
      variables: { id: randomId(), created: now, modified: now, active: true, followerId: me, userId },
    });
  };
  return { has: (userId) => Boolean(find(userId)), toggle };
}
