/** What a camera writes into its photos, with the place in degrees. */
export interface PhotoTags {
  DateTimeOriginal?: string | undefined;
  DateTime?: string | undefined;
  GPSLatitude?: number | undefined;
  GPSLatitudeRef?: string | undefined;
  GPSLongitude?: number | undefined;
  GPSLongitudeRef?: string | undefined;
}

/** When and where a photo was taken, as far as the camera knew. */
export interface PhotoFacts {
  /** As records write times. */
  date?: string;
  place?: { latitude: number; longitude: number };
}

/** Some devices tell the half of the globe by the sign, some only by the letter, and some by both. */
const degrees = (value: number, side: string | undefined) => (side === 'S' || side === 'W' ? -Math.abs(value) : value);

/** When a photo was taken, from the text that cameras write ("2023:07:04 18:05:09"), in local time. */
export function getValidDate(exif: string): Date | undefined {
  const [year, month, day, hours, minutes, seconds] = (/^(\d+):(\d+):(\d+) +(\d+):(\d+):(\d+)/.exec(exif) ?? [])
    .slice(1)
    .map(Number);
  // Cameras without a clock write zeros.
  if (!year || !month || !day) return undefined;
  return new Date(year, month - 1, day, hours, minutes, seconds);
}

export function factsOf(tags: PhotoTags): PhotoFacts {
  const date = getValidDate(tags.DateTimeOriginal ?? tags.DateTime ?? '');
  const { GPSLatitude: latitude, GPSLongitude: longitude } = tags;
  // Phones that may not tell the place write zeros.
  const known = typeof latitude === 'number' && typeof longitude === 'number' && (latitude !== 0 || longitude !== 0);
  return {
    ...(date && { date: date.toISOString() }),
    ...(known && {
      place: { latitude: degrees(latitude, tags.GPSLatitudeRef), longitude: degrees(longitude, tags.GPSLongitudeRef) },
    }),
  };
}
