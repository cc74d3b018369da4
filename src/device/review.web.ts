// The browser app comes from no store.
export const openInAppReviewPopup = (): Promise<void> => Promise.resolve();
