import { createStore } from '../state/store.ts';
import type { Command, FromPage, PageLook, ToPage } from './messages.ts';
import { sanitizeRichText } from './parse.ts';

interface Listener {
  change: (html: string, above: number) => void;
  focus: (focused: boolean, above: number) => void;
  caret?: (above: number) => void;
}

interface EditorState {
  focused: boolean;
  /** What the words at the caret are, for the buttons of the toolbar. */
  formats: readonly Command[];
}

/** The handle of an editor: its owner and the toolbar command it, and the page with the text answers to it. */
export function createEditor() {
  const state = createStore<EditorState, Partial<EditorState>>({ focused: false, formats: [] }, (held, next) => ({
    ...held,
    ...next,
  }));
  let latest = '';
  let look: PageLook | undefined;
  let send: ((message: ToPage) => void) | undefined;
  let listener: Listener | undefined;

  return {
    state,
    run: (command: Command) => send?.({ type: 'run', command }),
    focus: () => send?.({ type: 'focus' }),
    blur: () => send?.({ type: 'blur' }),
    /** Replaces the whole text. */
    setHtml: (next: string) => {
      latest = sanitizeRichText(next);
      send?.({ type: 'set', html: latest });
    },
    setLook: (next: PageLook) => {
      look = next;
      send?.({ type: 'look', look });
    },
    listen: (next: Listener) => {
      listener = next;
    },
    /** A page is there: at first, and again when a phone has thrown its web view away to save memory. */
    connect: (to: (message: ToPage) => void) => {
      send = to;
      if (look) send({ type: 'look', look });
      send({ type: 'open', html: latest });
    },
    hear: (message: FromPage) => {
      if (message.type === 'change') {
        latest = sanitizeRichText(message.html);
        listener?.change(latest, message.above);
      } else if (message.type === 'focus' || message.type === 'blur') {
        const focused = message.type === 'focus';
        state.dispatch({ focused });
        listener?.focus(focused, focused ? message.above : 0);
      } else if (message.type === 'caret') listener?.caret?.(message.above);
      else state.dispatch({ formats: message.formats });
    },
  };
}

export type Editor = ReturnType<typeof createEditor>;
