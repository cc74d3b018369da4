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
