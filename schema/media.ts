/** As people count it, who read these limits. */
const MB = 1_000_000;

/** The most bytes that a file may have, by what it is in a moment. */
export const largestFiles = { image: 60 * MB, video: 1000 * MB, sound: 250 * MB } as const;

/** The copies in which people see a picture, with the longer side of each in pixels. */
export const sizes = { small: 320, medium: 720, page: 1080, large: 1600, original: 3840 } as const;
export type Size = keyof typeof sizes;

export interface Measures {
  width: number;
  height: number;
}

/** The longest side that the format of copies can have. */
const longest = 16_383;

/**
 * How large that copy of a picture is. Panoramas and long scans get as many pixels as a photo twice as wide as high: by
 * their longer side alone, nobody could read them.
 */
export function copyOf({ width, height }: Measures, size: Size): Measures {
  const side = sizes[size];
  const long = Math.max(width, height);
  const scale = Math.min(1, longest / long, Math.max(side / long, side / Math.sqrt(2 * width * height)));
  return { width: Math.max(1, Math.round(width * scale)), height: Math.max(1, Math.round(height * scale)) };
}
