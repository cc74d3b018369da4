import { mostUnread } from '../../schema/limits.ts';
import { fromAPIProduction } from '../cloud/records.ts';
import { refreshLists } from '../cloud/refresh.ts';
import { ENV_CONFIG } from '../device/config.ts';
import type { Notification } from '../graphql/records.ts';
import { _formatData, type ApiResult } from '../lib/records.ts';
import { parseJson } from '../lib/text.ts';
import { MainContext, useMain } from '../state/main.ts';
import { writes } from '../sync/writes.ts';
import { getCurrentIsoDate } from './dates.ts';
import { post } from './links.ts';
import { useNews } from './live.ts';
import { useList, type Listed } from './read.ts';

/** How many notifications a person has not read yet, at most a hundred; undefined when the server did not answer. */
export async function getNotificationsCountAWS(userId: string): Promise<number | undefined> {
  const unread = { userId, filter: { isRead: { eq: false } }, limit: mostUnread };
  const found = await fromAPIProduction('getNotificationBadgeCount', unread);
  return found?.data.filter(({ isRead }) => isRead === false).length;
}

/** What the signed-in person has been told, newest first. */
export function useNotifications(): Listed<Notification> {
  const userId = useMain(({ awsUser }) => awsUser?.id) ?? '';
  const list = useList('narevoNotificationsByUser', { userId, sortDirection: 'DESC', limit: 20 });
  useNews('notifications', list.look);
  return list;
}

export const markRead = ({ id, _version, isRead }: Notification): Promise<ApiResult> =>
  isRead
    ? Promise.resolve(_formatData())
    : writes.enqueueOptimisticMutation({
        mutationName: 'updateNarevoNotification',
        variables: { id, isRead: true, _version: _version ?? 1 },
      });

export async function markAllRead(): Promise<ApiResult> {
  const marked = await post(ENV_CONFIG.MARK_NOTIF_READ_URL, { userId: MainContext.get().awsUser?.id });
  if (marked.success) refreshLists();
  return marked;
}

export interface Asked {
  id: string;
  astatus?: string | null;
  _version?: number | null;
}

/** The request that a notification speaks of: the one that waits for an answer, else the one that was answered last. */
export function requestOf({ atype, callToAction, targetUser, targetStorybook }: Notification): Asked | undefined {
  if (atype !== 'request_read' && atype !== 'request_contribute') return undefined;
  const kind = callToAction === 'request_chat_sent' ? 'chat' : atype === 'request_read' ? 'read' : 'contribute';
  const found = targetStorybook?.narevoContributerequests?.items.filter(
    ({ _deleted, requestType, requstedById }) => !_deleted && requestType === kind && requstedById === targetUser?.id,
  );
  const answered = () => found?.toSorted((a, b) => (b._lastChangedAt ?? 0) - (a._lastChangedAt ?? 0))[0];
  return found?.find(isPending) ?? answered();
}

export const isPending = ({ astatus }: Pick<Asked, 'astatus'>): boolean => astatus === 'pending';

/** The question of a notification whether one wants to be in a team. It is asked until it has been answered. */
export const teamInviteOf = ({ atype, notificationParameters }: Notification): string | undefined =>
  atype === 'team_invite' ? parseJson<{ invite?: string }>(notificationParameters)?.invite : undefined;

/** How the question of a notification has been answered, if it has. */
export function answerOf(
  { notificationParameters }: Notification,
  request?: Asked,
): 'accepted' | 'rejected' | undefined {
  if (request) return isPending(request) ? undefined : request.astatus === 'accepted' ? 'accepted' : 'rejected';
  return parseJson<{ answer?: 'accepted' | 'rejected' }>(notificationParameters)?.answer;
}

/** Answers a request. The server lets in whom it accepts, and tells them. */
export const answerRequest = ({ id, _version }: Asked, accepted: boolean): Promise<ApiResult> =>
  writes.enqueueOptimisticMutation({
    mutationName: 'updateNarevoContributerequest',
    variables: {
      id,
      _version: _version ?? 1,
      astatus: accepted ? 'accepted' : 'rejected',
      modified: getCurrentIsoDate(),
    },
  });
