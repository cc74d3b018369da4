import { AccessibilityInfo } from 'react-native';
import { createStore } from '../state/store.ts';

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

/** The toast on the screen. Its number tells it from one before that said the same. */
export const toasts = createStore<(Toast & { id: number }) | null, Toast | null>(
  null,
  (held, next) => next && { ...next, id: (held?.id ?? 0) + 1 },
);

/** Says in passing how something went. A new toast takes the place of the one before. */
export function showToast(toast: Toast): void {
  toasts.dispatch(toast);
  AccessibilityInfo.announceForAccessibility([toast.text1, toast.text2].filter(Boolean).join('. '));
}
