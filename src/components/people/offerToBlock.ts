import { Strings } from '../../i18n/index.ts';
import { alert, chooseAction } from '../../messages/questions.ts';

/** The menu on a person: whether they are to be blocked from now on, which has a `question` first, or no longer. */
export async function offerToBlock(name: string, question: string, blocked = false): Promise<boolean> {
  const { block, unblock, cancel, blockMsg } = Strings;
  const chosen = await chooseAction({
    title: name,
    actions: [blocked ? { text: unblock, value: true } : { text: block, value: true, style: 'destructive' }],
  });
  if (!chosen || blocked) return chosen === true;
  const sure = await alert<boolean>({
    title: question,
    message: blockMsg,
    cancelable: true,
    buttons: [
      { text: cancel, style: 'cancel' },
      { text: block, value: true, style: 'destructive' },
    ],
  });
  return sure === true;
}
