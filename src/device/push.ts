import * as Notifications from 'expo-notifications';

export type PushData = Partial<Record<string, string>>;

/** Messages that arrive while the app is in use are shown like any other. */
Notifications.setNotificationHandler({
  handleNotification: () =>
    Promise.resolve({ shouldShowBanner: true, shouldShowList: true, shouldPlaySound: false, shouldSetBadge: true }),
});

/** Tells when a message arrives while the app is in use. Gives what ends that. */
export function watchArrivingMessages(tell: () => void): () => void {
  const subscription = Notifications.addNotificationReceivedListener(tell);
  return () => subscription.remove();
}

/** Tells of each message that is pressed, the one that started the app included. Gives what ends that. */
export function watchPressedMessages(tell: (data: PushData) => void): () => void {
  const seen = new Set<string>();
  const press = (response: Notifications.NotificationResponse | null) => {
    if (!response) return;
    const { identifier, content } = response.notification.request;
    // Reminders carry nothing; and the system may tell of a press twice.
    if (seen.has(identifier) || !content.data) return;
    seen.add(identifier);
    Notifications.clearLastNotificationResponse();
    tell(content.data as PushData);
  };
  const subscription = Notifications.addNotificationResponseReceivedListener(press);
  press(Notifications.getLastNotificationResponse());
  return () => subscription.remove();
}

/** Asks the person to allow messages, if they haven't decided yet. */
export async function allowMessages(): Promise<boolean> {
  await Notifications.setNotificationChannelAsync('general', {
    name: 'Narevo',
    importance: Notifications.AndroidImportance.DEFAULT,
  });
  const { granted, ios } = await Notifications.requestPermissionsAsync();
  return granted || ios?.status === Notifications.IosAuthorizationStatus.PROVISIONAL;
}

/** The address of this device for push messages; none without permission or a push service. */
export async function pushToken(): Promise<string | null> {
  try {
    return (await allowMessages()) ? (await Notifications.getExpoPushTokenAsync()).data : null;
  } catch (error) {
    console.warn('This device gets no push messages.', error);
    return null;
  }
}
