import { Strings } from '../i18n/index.ts';
import { showToast } from './toast.ts';

let timer: ReturnType<typeof setTimeout> | undefined;

const untilEvening = (now = new Date()): number => {
  const evening = new Date(now);
  evening.setHours(20, 0, 0, 0);
  if (evening <= now) evening.setDate(evening.getDate() + 1);
  return evening.getTime() - now.getTime();
};

/** The page itself shows it. */
export const mayRemind = (): Promise<boolean> => Promise.resolve(true);

export const stopReminding = (): Promise<void> => {
  clearTimeout(timer);
  return Promise.resolve();
};

/** A browser tells nothing once its page is closed, so the reminder comes while one is open at eight in the evening. */
export async function onCreateTriggerNotification(): Promise<void> {
  await stopReminding();
  timer = setTimeout(() => {
    showToast({ type: 'notification', text1: 'Narevo', text2: Strings.reminderNotification });
    void onCreateTriggerNotification();
  }, untilEvening());
}
