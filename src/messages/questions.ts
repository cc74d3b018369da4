import type { Picture } from '../device/picture.ts';
import { Strings } from '../i18n/index.ts';
import { createWaiting } from './waiting.ts';

export interface Answer<Value> {
  text: string;
  /** What the promise brings when this one is chosen. */
  value?: Value;
  /** `cancel` is also what Escape and the back button choose; `destructive` warns in red. */
  style?: 'cancel' | 'destructive';
  icon?: Picture;
  /** What it is for, where its name alone doesn't tell. */
  note?: string;
  /** It is in force already. */
  chosen?: boolean;
  /** Browsers bring this answer with the press, not once the question has left the screen. */
  atOnce?: boolean;
}

interface Asked {
  title?: string;
  message?: string;
}

export interface Question extends Asked {
  /** Buttons under a message, or a list to choose from. */
  form: 'alert' | 'actions';
  answers: readonly Answer<unknown>[];
  /** Whether a tap beside it closes it without an answer. */
  cancelable: boolean;
  /** Browsers bring the answer with the press, not once the question has left the screen. */
  atOnce?: boolean;
}

const { waiting, ask, useFirst: useQuestion } = createWaiting<Question, unknown>();
export { useQuestion };

/** Takes back what has a way out: somebody has left the page that it was about. */
export function withdrawQuestions(): void {
  for (const { cancelable, answers, settle } of waiting.get()) {
    const wayOut = answers.find(({ style }) => style === 'cancel');
    if (wayOut || cancelable) settle(wayOut?.value);
  }
}

/**
 * Tells or asks something that can't wait. The promise brings the value of the button that was pressed, once the alert
 * has left the screen (or `atOnce`), or undefined when it was closed without one. Without buttons there is "OK".
 */
export const alert = <Value = undefined>({
  buttons = [{ text: Strings.ok }],
  cancelable = false,
  ...asked
}: Asked & {
  buttons?: readonly Answer<Value>[];
  cancelable?: boolean;
  atOnce?: boolean;
}): Promise<Value | undefined> =>
  ask({ ...asked, form: 'alert', answers: buttons, cancelable }) as Promise<Value | undefined>;

/** Lets the person pick one of several actions, or none: the promise then brings undefined. */
export function chooseAction<Value>({
  actions,
  ...asked
}: Asked & { actions: readonly Answer<Value>[] }): Promise<Value | undefined> {
  const cancel = { text: Strings.cancel, style: 'cancel' } as const;
  return ask({ ...asked, form: 'actions', answers: [...actions, cancel], cancelable: true }) as Promise<
    Value | undefined
  >;
}
