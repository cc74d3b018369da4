import { useSyncExternalStore } from 'react';
import { AppState } from 'react-native';

import { useLanguage } from '../i18n/index.ts';

const MINUTE = 60_000;

const listeners = new Set<() => void>();
let timer: ReturnType<typeof setTimeout> | undefined;
let visits: { remove: () => void } | undefined;

/** One timer for the whole app, at each full minute, so that midnight is one too. It rests while nobody can look. */
function tick(): void {
  clearTimeout(timer);
  if (AppState.currentState === 'background') return;
  timer = setTimeout(tick, MINUTE - (Date.now() % MINUTE));
  for (const listener of [...listeners]) listener();
}

function subscribe(listener: () => void): () => void {
  listeners.add(listener);
  if (listeners.size === 1) {
    visits = AppState.addEventListener('change', tick);
    tick();
  }
  return () => {
    listeners.delete(listener);
    if (listeners.size) return;
    visits?.remove();
    clearTimeout(timer);
  };
}

/**
 * What a time reads as (an age, a date, the name of a day), true for as long as it shows. The component redraws when the
 * words change: with the minute, at midnight, or with the language. Texts that are written without this one stay as they
 * were, since the compiler keeps them while the time is the same.
 */
export function useTimeText(write: () => string): string {
  useLanguage();
  return useSyncExternalStore(subscribe, write, write);
}
