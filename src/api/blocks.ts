import type { NarevoBlockedUser } from '../../schema/types.ts';
import { refreshLists } from '../cloud/refresh.ts';
import { randomId } from '../device/ids.ts';
import { _formatData, type ApiResult } from '../lib/records.ts';
import { useMain } from '../state/main.ts';
import { useUser } from '../state/user.ts';
import { usePending, withPending } from '../sync/pending.ts';
import { writes } from '../sync/writes.ts';
import { getCurrentIsoDate } from './dates.ts';

/** Whom the signed-in person has blocked, also where the server doesn't know it yet. */
function useBlocked(): NarevoBlockedUser[] {
  const me = useMain(({ awsUser }) => awsUser?.id) ?? '';
  const items = useUser(({ blockedUsers }) => blockedUsers);
  const startedAt = useUser(({ readAt }) => readAt);
  const { writes: pending } = usePending();
  const blocks = withPending('NarevoBlockedUser', { blockedByUserId: me }, { items, startedAt }, pending);
  return blocks.filter(({ blockedDate, unblockedDate }) => !unblockedDate || (blockedDate ?? '') > unblockedDate);
}

/** Tells whether somebody and the signed-in person have nothing to do with each other. */
export function useHidden(): (userId: string) => boolean {
  const blocked = useBlocked();
  const blocking = useUser(({ usersWhoBlockedMe }) => usersWhoBlockedMe);
  const hidden = new Set([
    ...blocked.map(({ blockedUserId }) => blockedUserId),
    ...blocking.map(({ blockedByUserId }) => blockedByUserId),
  ]);
  return (userId) => hidden.has(userId);
}

export interface Block {
  blocked: boolean;
  /** Blocks them, or no longer. */
  toggle: () => Promise<ApiResult>;
}

/** Whether the signed-in person has blocked somebody: neither sees the other's journals then, nor can they write. */
export function useBlock(userId: string): Block {
  const me = useMain(({ awsUser }) => awsUser?.id);
  const block = useBlocked().find(({ blockedUserId }) => blockedUserId === userId);
  const toggle = async (): Promise<ApiResult> => {
    if (!me) return _formatData(false, 'notSignedIn');
    const answer = await (block?.id
      ? writes.enqueueOptimisticMutation({
          mutationName: 'updateNarevoBlockedUser',
          variables: { id: block.id, _version: block._version ?? 1, unblockedDate: getCurrentIsoDate() },
        })
      : writes.enqueueOptimisticMutation({
          mutationName: 'createNarevoBlockedUser',
          variables: { id: randomId(), blockedByUserId: me, blockedUserId: userId, blockType: 'global' },
        }));
    // The server opens or closes their journals with it.
    if (answer.success) refreshLists();
    return answer;
  };
  return { blocked: Boolean(block), toggle };
}
