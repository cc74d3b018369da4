import { AccessibilityInfo } from 'react-native';

import { createStore } from '../state/store.ts';
import { tellFirst } from './first.ts';

export interface Toast {
  /** A notification looks like one of the system's. */
  type: 'success' | 'error' | 'notification';
  /** The first line, in bold. */
  text1?: string;
  text2?: string;
  position?: 'top' | 'bottom';
  /** Milliseconds until it leaves by itself. */
  visibilityTime?: number;
  /** What a press does, besides hiding it. */
  onPress?: () => void;
}

/** Milliseconds in which most of them can be read. */
const usual = 3500;

/**
 * The toast on the screen. Its number tells it from one before that said the same. It leaves at its time, also when a
 * sheet opens or closes meanwhile and has it drawn anew.
 */
export const toasts = createStore<(Toast & { id: number; until: number }) | null, Toast | null>(
  null,
  (held, next) => next && { ...next, id: (held?.id ?? 0) + 1, until: Date.now() + (next.visibilityTime ?? usual) },
);

/** How far the tabs at the top of the open page reach below its title: toasts cover none of them. */
export const tabRoom = createStore<number, number>(0, (room, more) => room + more);

/** Says in passing how something went. A new toast takes the place of the one before. */
export function showToast(toast: Toast): void {
  tellFirst();
  toasts.dispatch(toast);
  AccessibilityInfo.announceForAccessibility([toast.text1, toast.text2].filter(Boolean).join('. '));
}
