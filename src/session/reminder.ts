import { storage } from '../device/storage.ts';
import { LanguageContext } from '../i18n/context.ts';
import { parseJson } from '../lib/text.ts';
import { onCreateTriggerNotification, stopReminding } from '../messages/reminder';
import { UserContext, userReducer } from '../state/user.ts';

const KEY = '@dailyReminder';

const schedule = (): Promise<void> =>
  UserContext.get().dailyReminder ? onCreateTriggerNotification() : Promise.resolve();

async function recall(): Promise<void> {
  const stored = await storage.get(KEY);
  userReducer({ type: 'SET_DAILY_REMINDER', dailyReminder: stored === null || parseJson(stored) === true });
  await schedule();
}

const complain = (error: unknown) => console.warn('There will be no reminder.', error);

/** Reminds of writing, unless somebody has switched it off, in the language of the app. Gives what ends following it. */
export function startReminding(): () => void {
  recall().catch(complain);
  return LanguageContext.subscribe(() => void schedule().catch(complain));
}

/** The reminder comes every evening, or no longer. */
export async function switchReminder(): Promise<void> {
  const dailyReminder = !UserContext.get().dailyReminder;
  userReducer({ type: 'SET_DAILY_REMINDER', dailyReminder });
  await storage.set(KEY, String(dailyReminder));
  await (dailyReminder ? onCreateTriggerNotification() : stopReminding());
}
