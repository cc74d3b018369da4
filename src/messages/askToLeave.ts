import { Strings } from '../i18n/index.ts';
import { alert } from './questions.ts';

/** Asks what becomes of changes that were not saved; without an answer the person stays. */
export const askToLeave = (message = Strings.leaveDesc): Promise<'exit' | 'save' | undefined> =>
  alert({
    title: Strings.leaveTitle,
    message,
    cancelable: true,
    buttons: [
      { text: Strings.exit, value: 'exit' },
      { text: Strings.save, value: 'save' },
    ],
  });
