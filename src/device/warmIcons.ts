import type { Picture } from './picture.ts';

/** Phones draw an icon as fast for the first time as later. */
export const warmIcons = (_icons: readonly Picture[]): void => undefined;
