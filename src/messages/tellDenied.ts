import { openSystemSettings } from '../device/systemSettings';
import { alert } from './questions.ts';

/** Says that the system keeps the app from something, and offers the way to where that can be changed. */
export async function tellDenied(title: string, message: string, [stay, change]: [string, string]): Promise<void> {
  const settings = openSystemSettings;
  const wanted = await alert({
    title,
    message,
    ...(settings && {
      buttons: [
        { text: stay, style: 'cancel' },
        { text: change, value: true },
      ],
    }),
  });
  if (wanted) await settings?.();
}
