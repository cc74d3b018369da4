import { Strings } from '../../i18n/index.ts';
import { createStore } from '../../state/store.ts';
import type { Picture } from '../../theme/images.ts';

export interface Answer<Value> {
  text: string;
  /** What the promise brings when this one is chosen. */
  value?: Value;
  /** `cancel` is also what Escape and the back button choose; `destructive` warns in red. */
  style?: 'cancel' | 'destructive';
  icon?: Picture;
}

interface Asked {
  title?: string;
  message?: string;
}

export interface Question extends Asked {
  id: number;
  /** Buttons under a message, or a list to choose from. */
  form: 'alert' | 'actions';
  answers: readonly Answer<unknown>[];
  /** Whether a tap beside it closes it without an answer. */
  cancelable: boolean;
  settle: (value: unknown) => void;
}

type Change = { ask: Question } | { settled: number };

/** What waits for an answer; the first one is on the screen. */
export const questions = createStore<readonly Question[], Change>([], (queue, change) =>
  'ask' in change ? [...queue, change.ask] : queue.filter(({ id }) => id !== change.settled),
);

let last = 0;

function ask<Value>(question: Omit<Question, 'id' | 'settle'>): Promise<Value | undefined> {
  return new Promise((resolve) => {
    const settle = (value: unknown) => resolve(value as Value | undefined);
    questions.dispatch({ ask: { ...question, id: ++last, settle } });
  });
}

/**
 * Tells or asks something that can't wait. The promise brings the value of the button that was pressed, once the alert
 * has left the screen, or undefined when it was closed without one. Without buttons there is "OK".
 */
export const alert = <Value = undefined>(
  { buttons = [{ text: Strings.ok }], cancelable = false, ...asked }: Asked & {
    buttons?: readonly Answer<Value>[];
    cancelable?: boolean;
  },
): Promise<Value | undefined> => ask({ ...asked, form: 'alert', answers: buttons, cancelable });

/** Lets the person pick one of several actions, or none: the promise then brings undefined. */
export function chooseAction<Value>(
  { actions, ...asked }: Asked & { actions: readonly Answer<Value>[] },
): Promise<Value | undefined> {
  const cancel = { text: Strings.cancel, style: 'cancel' } as const;
  return ask({ ...asked, form: 'actions', answers: [...actions, cancel], cancelable: true });
}
