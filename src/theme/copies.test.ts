/*
 * Checks which copy's address `copyFor` builds for a place's width, the screen's dots per point
 * and the picture's own measures.
 */
import { PixelRatio } from 'react-native';
import { expect, test, vi } from 'vitest';

import { copyFor } from './copies.ts';

const at = (size: string) => `https://a.example/media/resizedImages/${size}/b.jpg?until=1&seal=c`;

// The width wanted is place × dots × 0.9, at most the picture's own: 613.8 for the first phone,
// but 300 instead of 2304 for the small picture.
test.each([
  ['a phone', 341, 2, { width: 4032, height: 3024 }, 'medium'],
  ['a phone with small dots', 341, 3, { width: 4032, height: 3024 }, 'page'],
  ['a phone, upright', 341, 3, { width: 3024, height: 4032 }, 'large'],
  ['a long scan, which has to be read', 341, 2, { width: 1240, height: 7400 }, 'original'],
  ['a face', 40, 2, undefined, 'small'],
  ['a cover in a wide window', 1280, 2, undefined, 'original'],
  ['a small picture: the smallest copy that has all of it', 1280, 2, { width: 300, height: 200 }, 'small'],
])('%s gets the copy that it needs', (_, place, dots, picture, size) => {
  vi.spyOn(PixelRatio, 'get').mockReturnValue(dots);
  expect(copyFor(at('large'), place, picture)).toBe(at(size));
});

test('what lies on the device stays as it is', () => expect(copyFor('blob:abc', 100)).toBe('blob:abc'));
