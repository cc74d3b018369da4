import { serverNow } from '../cloud/clock.ts';
import { parse } from '../cloud/parse.ts';
import { randomId } from '../device/ids.ts';
import type { Comment } from '../graphql/records.ts';
import { sortData, type ApiResult } from '../lib/records.ts';
import { useMain } from '../state/main.ts';
import { usePending, whole, withPending } from '../sync/pending.ts';
import { writes } from '../sync/writes.ts';
import { useClient } from './client.ts';

/** A comment as both a moment and the page of its comments carry it. */
export type ShownComment = Pick<Comment, 'id' | 'acomment' | 'submitDate' | 'userId' | '_deleted' | 'isRemoved'> &
  Partial<Pick<Comment, 'may'>> & {
    narevoUser?: { id: string; fullName?: string | null; profilePic?: string | null } | null;
  };

const seenBefore = parse(
  `fragment Seen on NarevoMoment { id title date narevoUser { id fullName } may { comment } comments { items {
    id acomment submitDate isRemoved userId _deleted may { edit delete } narevoUser { id fullName profilePic } } startedAt } }`,
);
interface Seen {
  /** Only this device has the moment. */
  unsent?: true;
  title?: string | null;
  date?: string | null;
  narevoUser?: { fullName?: string | null } | null;
  may?: { comment?: boolean } | null;
  comments?: { items: ShownComment[]; startedAt?: number | null } | null;
}

/** What this device knows of a moment from its journal, for whoever talks about it without a network. */
export function useSeenMoment(momentId: string): Seen | undefined {
  const { cache } = useClient();
  const { writes: pending } = usePending();
  const from = { __typename: 'NarevoMoment', id: momentId };
  const seen = cache.readFragment<Seen>({ fragment: seenBefore, from, returnPartialData: true });
  const own = pending.some(
    ({ mutationName, variables }) => mutationName === 'createNarevoMoment' && variables.id === momentId,
  );
  return own ? { comments: { items: [] }, ...seen, may: { comment: true }, unsent: true } : (seen ?? undefined);
}

/** A moment's comments, newest first, with those that are still on their way. */
export function useComments(
  momentId: string,
  list: { items: readonly ShownComment[]; startedAt?: number | null } | null | undefined,
): ShownComment[] {
  const me = useMain(({ awsUser }) => awsUser);
  const { writes: pending } = usePending();
  // The list of a moment gets new comments with the server's answer, the one of a page when it has been read again.
  const page = { items: [...(list?.items ?? [])], startedAt: list?.startedAt ?? whole };
  const shown = withPending<ShownComment>('NarevoComment', { momentId }, page, pending)
    .filter(({ _deleted, isRemoved }) => !_deleted && !isRemoved)
    .map((comment) =>
      comment.narevoUser || comment.userId !== me?.id
        ? comment
        : { ...comment, narevoUser: { id: me.id, fullName: me.fullName ?? null, profilePic: me.profilePic ?? null } },
    );
  return sortData(shown, 'submitDate');
}

/** How many there are, as it is said: a list that goes on has more than these. */
export const commentCount = <Count>(shown: Count, list: { nextToken?: string | null } | null | undefined) =>
  list?.nextToken ? `${String(shown)}+` : shown;

/** Resolves once the device has kept it. */
export const addComment = (momentId: string, userId: string, acomment: string): Promise<ApiResult> =>
  writes.keepTogether([
    {
      mutationName: 'createNarevoComment',
      variables: { id: randomId(), momentId, userId, acomment, submitDate: serverNow(), isRemoved: false },
    },
  ]);

export const deleteComment = ({ id }: Pick<Comment, 'id'>): Promise<ApiResult> =>
  writes.enqueueOptimisticMutation({ mutationName: 'deleteNarevoComment', variables: { id } });
