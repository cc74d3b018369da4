import { Strings } from '../i18n/index.ts';
import { alert } from './questions.ts';

/** Makes sure that somebody wants to delete what they have chosen. */
export const askToDelete = async (title: string, message: string): Promise<boolean> =>
  (await alert({
    title,
    message,
    // What is deleted goes with the press.
    atOnce: true,
    buttons: [
      { text: Strings.cancel, style: 'cancel' },
      { text: Strings.delete, value: true, style: 'destructive' },
    ],
  })) === true;
