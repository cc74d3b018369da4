import { LanguageContext } from '../i18n/context.ts';
import { Strings } from '../i18n/index.ts';
import { mayRemind, onCreateTriggerNotification, stopReminding } from '../messages/reminder';
import { tellDenied } from '../messages/tellDenied.ts';
import { kept } from '../state/kept.ts';
import { UserContext, userReducer } from '../state/user.ts';

const schedule = (): Promise<void> =>
  UserContext.get().dailyReminder ? onCreateTriggerNotification() : Promise.resolve();

async function recall(): Promise<void> {
  userReducer({ type: 'SET_DAILY_REMINDER', dailyReminder: await kept.dailyReminder.get() });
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
  await kept.dailyReminder.set(dailyReminder);
  if (!dailyReminder) return stopReminding();
  await onCreateTriggerNotification();
  const { permissionDeninedAlert, messagesDenied, cancel, goToSettings } = Strings;
  // It comes from the moment on in which the system lets it through.
  if (!(await mayRemind())) await tellDenied(permissionDeninedAlert, messagesDenied, [cancel, goToSettings]);
}
