import * as Notifications from 'expo-notifications';

import { Strings } from '../i18n/index.ts';

export const stopReminding = (): Promise<void> => Notifications.cancelAllScheduledNotificationsAsync();

/** Reminds every evening, in the present language, of writing something down. */
export async function onCreateTriggerNotification(): Promise<void> {
  await stopReminding();
  await Notifications.scheduleNotificationAsync({
    content: { title: 'Narevo', body: Strings.reminderNotification, sound: 'default' },
    trigger: { type: Notifications.SchedulableTriggerInputTypes.DAILY, hour: 20, minute: 0, channelId: 'general' },
  });
}
