/*
 * Writes camera tags into generated pictures and reads them back through `photoFacts`, once for
 * each file format.
 */
import type { ImagePickerAsset } from 'expo-image-picker';
import sharp from 'sharp';
import { expect, test } from 'vitest';

import { photoFacts } from './photoFacts.web.ts';

const taken = '2023:07:04 18:05:09';

test.each(['jpeg', 'webp', 'avif'] as const)('a photo knows when and where it was taken: %s', async (format) => {
  const bytes = await sharp({ create: { width: 16, height: 16, channels: 3, background: 'teal' } })
    .withExif({
      IFD2: { DateTimeOriginal: taken },
      IFD3: { GPSLatitudeRef: 'N', GPSLatitude: '48/1 30/1 0/1', GPSLongitudeRef: 'W', GPSLongitude: '2/1 15/1 0/1' },
    })
    .toFormat(format)
    .toBuffer();
  const file = new File([new Uint8Array(bytes)], `photo.${format}`);
  // 30 of 60 minutes make 48.5 degrees; 15 make 2.25, negative for the west. Month 6 is July, in
  // local time as the reader takes it.
  expect(await photoFacts({ file, type: 'image' } as ImagePickerAsset)).toEqual({
    date: new Date(2023, 6, 4, 18, 5, 9).toISOString(),
    place: { latitude: 48.5, longitude: -2.25 },
  });
});
