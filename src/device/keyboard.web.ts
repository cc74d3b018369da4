import { useSyncExternalStore } from 'react';

/** A browser also scrolls by itself, when a list changes, and the field would lose its cursor. */
export const scrollingHidesKeyboard = 'none' as const;

/** Browsers do that by themselves. */
export const scrollsToFields = false;

const view = typeof window === 'undefined' ? null : window.visualViewport;

const watch = (changed: () => void) => {
  view?.addEventListener('resize', changed);
  return () => view?.removeEventListener('resize', changed);
};

/** A browser tells only that less of the page is visible; a keyboard takes far more than its own bars do. */
const isShown = () => view !== null && view.height * view.scale < window.innerHeight * 0.75;

/** Whether the on-screen keyboard takes its part of the screen. */
export const useKeyboardShown = (): boolean => useSyncExternalStore(watch, isShown);
