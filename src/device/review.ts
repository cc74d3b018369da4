import * as StoreReview from 'expo-store-review';

/** Whether there is a place to rate the app in. */
export const canReview = true;

/** Lets the store ask for a rating. It decides itself whether the time is right. */
export async function openInAppReviewPopup(): Promise<void> {
  if (await StoreReview.hasAction()) await StoreReview.requestReview();
}

/** The same where nobody asked for it: after somebody has made a journal. */
export const offerReview = openInAppReviewPopup;
