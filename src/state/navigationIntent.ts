import { createStore } from './store.ts';

/** What somebody wants opened from outside the app: a link, a notification or something shared. */
export interface NavigationIntent {
  deeplink: string | null;
  /** The data of an opened notification. */
  pushNote: Partial<Record<string, string>> | null;
  /** A text, an address or a file of the device, of the type `sharedMimeType`. */
  sharedData: string | null;
  sharedMimeType: string | null;
}

const none: NavigationIntent = { deeplink: null, pushNote: null, sharedData: null, sharedMimeType: null };

/** The intent that still has to be routed. */
export const NavigationIntentContext = createStore(none, (_, next: NavigationIntent) => next);

/** A new intent replaces the one before. */
export const setStNavigation = (intent: Partial<NavigationIntent>) =>
  NavigationIntentContext.dispatch({ ...none, ...intent });
