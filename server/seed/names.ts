import type { PictureName } from '../art/pictures/index.ts';

const pattern = /^sample-(\w+)\.jpg$/;

/** The stored name of a picture that this server draws. */
export const sampleFile = (picture: PictureName) => `sample-${picture}.jpg`;

/** What stands in the name of such a file; it may still be the name of no picture. */
export const drawingOf = (file: string): string | undefined => pattern.exec(file)?.[1];
