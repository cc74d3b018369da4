import { PixelRatio } from 'react-native';

import { copyOf, sizes, type Measures, type Size } from '../../schema/media.ts';

const ascending = (Object.keys(sizes) as Size[]).sort((a, b) => sizes[a] - sizes[b]);
/** Nobody sees that a picture is a little smaller than its place. */
const enough = 0.9;

const usual: Measures = { width: 4000, height: 3000 };

/**
 * The address of the copy of a picture that its place needs, made from that of any other copy: one address opens them all.
 * `place` is how wide the picture stands there, in points.
 */
export function copyFor(address: string, place: number, picture: Measures = usual): string {
  const wanted = Math.min(place * PixelRatio.get() * enough, picture.width);
  const size = ascending.find((name) => copyOf(picture, name).width >= wanted) ?? 'original';
  return address.replace(/\/resizedImages\/\w+\//, `/resizedImages/${size}/`);
}

/** The last copy of each picture that this device has shown, by the picture's own address. */
const shown = new Map<string, string>();
const pictureOf = (address: string) => address.replace(/\/resizedImages\/\w+\/|\?.*/g, '/');

export const noteCopy = (address: string): void => void shown.set(pictureOf(address), address);

/** A copy that can stand there at once, until the right one has come. */
export const copyAtHand = (address: string): string | undefined => shown.get(pictureOf(address));
