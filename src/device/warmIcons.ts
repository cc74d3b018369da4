import type { Picture } from './picture.ts';

/** Phones draw an icon as fast for the first time as later. */
export const warmIcons = (_icons: readonly Picture[]): void => undefined;

/** Has a browser read a picture before it shows, so that it stands there at once. */
export const warmPicture = (_uri: string): Promise<void> => Promise.resolve();
