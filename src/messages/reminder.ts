import * as Notifications from 'expo-notifications';

import { allowMessages } from '../device/push';
import { Strings } from '../i18n/index.ts';

/** Whether the system lets a reminder through. It asks whoever hasn't decided yet. */
export const mayRemind = allowMessages;

export const stopReminding = (): Promise<void> => Notifications.cancelAllScheduledNotificationsAsync();

/** Reminds every evening, in the present language, of writing something down. */
export async function onCreateTriggerNotification(): Promise<void> {
  await stopReminding();
  await Notifications.scheduleNotificationAsync({
    // Somebody's language may come while this one is on its way: the later one takes its place.
    identifier: 'reminder',
    content: { title: 'Narevo', body: Strings.reminderNotification, sound: 'default' },
    trigger: { type: Notifications.SchedulableTriggerInputTypes.DAILY, hour: 20, minute: 0, channelId: 'general' },
  });
}
