import { APP_STORE_URL, PLAY_STORE_URL } from './config.ts';

const page = PLAY_STORE_URL || APP_STORE_URL;

/** Whether there is a place to rate the app in. */
export const canReview = page !== '';

/** A browser has no dialog of its own: the app's page in a store opens. */
export function openInAppReviewPopup(): Promise<void> {
  window.open(page, '_blank', 'noopener');
  return Promise.resolve();
}

/** Nobody wants a page that opens by itself. */
export const offerReview = (): Promise<void> => Promise.resolve();
