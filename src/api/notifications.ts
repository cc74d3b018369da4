import { fromAPIProduction } from './documents.ts';

/** How many notifications a person has not read yet; undefined when the server did not answer. */
export async function getNotificationsCountAWS(userId: string): Promise<number | undefined> {
  const found = await fromAPIProduction('getNotificationBadgeCount', { userId });
  return found?.data.filter(({ isRead }) => isRead === false).length;
}
