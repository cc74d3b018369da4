/*
 * Checks how `factsOf` turns plain tag values into a date and a signed place, without any file.
 */
import { expect, test } from 'vitest';
import { factsOf } from './photoTags.ts';

// The letter S or W makes a value negative whatever its sign was, so -33.9 with S isn't turned
// back to 33.9.
test.each([
  [
    'a letter for the half of the globe',
    { GPSLatitude: 33.9, GPSLatitudeRef: 'S', GPSLongitude: 18.4, GPSLongitudeRef: 'E' },
    -33.9,
    18.4,
  ],
  [
    'a sign and a letter',
    { GPSLatitude: -33.9, GPSLatitudeRef: 'S', GPSLongitude: -70.6, GPSLongitudeRef: 'W' },
    -33.9,
    -70.6,
  ],
  ['a sign alone', { GPSLatitude: 40.4, GPSLongitude: -3.7 }, 40.4, -3.7],
])('the place is read from %s', (_, tags, latitude, longitude) => {
  expect(factsOf(tags)).toEqual({ place: { latitude, longitude } });
});

test('what the camera did not know is left out', () => {
  // A year of zero gives no date, and two zero coordinates give no place.
  expect(factsOf({ DateTimeOriginal: '0000:00:00 00:00:00', GPSLatitude: 0, GPSLongitude: 0 })).toEqual({});
  expect(factsOf({ DateTimeOriginal: '2023:07:04 18:05:09' })).toEqual({
    date: new Date(2023, 6, 4, 18, 5, 9).toISOString(),
  });
});
