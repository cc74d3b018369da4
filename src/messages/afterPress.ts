import { Strings } from '../i18n/index.ts';
import { alert } from './questions.ts';

const needsPress = (error: unknown) =>
  typeof error === 'object' && error !== null && 'name' in error && error.name === 'NotAllowedError';

/**
 * Does with a text what some browsers only do right after a press, such as copying it. If it took too long to come, the
 * person sees it and presses once more. Tells whether it is done.
 */
export async function afterPress(text: string, name: string, act: () => Promise<void>): Promise<boolean> {
  try {
    await act();
  } catch (error) {
    if (!needsPress(error)) throw error;
    const cancel = { text: Strings.cancel, value: false, style: 'cancel' } as const;
    const again = await alert({ message: text, buttons: [cancel, { text: name, value: true, atOnce: true }] });
    if (!again) return false;
    await act();
  }
  return true;
}
