import { randomId } from '../device/ids.ts';
import type { ReactionType } from '../graphql/types.ts';
import { _formatData, type ApiResult } from '../lib/records.ts';
import { useMain } from '../state/main.ts';
import { usePending, whole, withPending } from '../sync/pending.ts';
import { writes } from '../sync/writes.ts';
import { getCurrentIsoDate } from './dates.ts';

/** A like as every list of likes carries it. */
export interface Reaction {
  id: string;
  userId?: string;
  reaction?: ReactionType | null;
  deleteTime?: number | null;
  _deleted?: boolean | null;
  _version?: number | null;
  narevoUser?: {
    id: string;
    fullName?: string | null;
    profilePic?: string | null;
    acccountType?: string | null;
  } | null;
}

/** What can be liked: a journal, or a moment. */
export type Liked = { storybookId: string } | { momentId: string };

export interface Reactions {
  /** The live ones, each with the person behind it. */
  likes: Reaction[];
  mine: Reaction | undefined;
  /** Likes with this reaction, or changes the one that is there; without one it takes the like back. */
  react: (reaction?: ReactionType) => Promise<ApiResult>;
}

/** The likes of a journal or moment with one's own, which shows at once and arrives when there is a network. */
export function useReactions(of: Liked, list: { items: readonly Reaction[] } | null | undefined): Reactions {
  const me = useMain(({ awsUser }) => awsUser);
  const { writes: pending } = usePending();
  const likes = withPending<Reaction>(
    'NarevoLike',
    { ...of },
    { items: [...(list?.items ?? [])], startedAt: whole },
    pending,
  )
    .filter(({ _deleted, deleteTime }) => !_deleted && !deleteTime)
    .map((like) => (like.narevoUser || like.userId !== me?.id ? like : { ...like, narevoUser: me }));
  const mine = likes.find(({ userId, narevoUser }) => (userId ?? narevoUser?.id) === me?.id);

  const react = (reaction?: ReactionType): Promise<ApiResult> => {
    if (!me) return Promise.resolve(_formatData(false, 'notSignedIn'));
    const now = getCurrentIsoDate();
    if (mine && !reaction)
      return writes.enqueueOptimisticMutation({ mutationName: 'deleteNarevoLike', variables: { id: mine.id } });
    if (mine)
      return writes.enqueueOptimisticMutation({
        mutationName: 'updateNarevoLike',
        variables: { id: mine.id, reaction: reaction!, _version: mine._version ?? 1 },
      });
    const story = 'storybookId' in of;
    return writes.enqueueOptimisticMutation({
      mutationName: 'createNarevoLike',
      variables: {
        id: randomId(),
        created: now,
        modified: now,
        likeType: story ? 'story' : 'moment',
        astate: 1,
        momentId: story ? '-' : of.momentId,
        storybookId: story ? of.storybookId : '-',
        userId: me.id,
        reaction: reaction ?? 'like',
      },
    });
  };
  return { likes, mine, react };
}
