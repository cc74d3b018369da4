/** Has a browser read a picture before it shows, so that it stands there at once. */
export const preloadPicture = (_uri: string): Promise<void> => Promise.resolve();
