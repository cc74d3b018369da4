import { BACKGROUNDS } from './pictures/backgrounds.ts';
import { DRAWINGS } from './pictures/drawings.ts';
import { FLAGS } from './pictures/flags.ts';
import { HOME } from './pictures/home.ts';
import { ICONS } from './pictures/icons.ts';

/**
 * Every built-in picture by name, as the `source` of an image view of expo-image (the toolkit's own view can't draw SVG
 * on phones). Names in pairs stand for the two themes; the rest is made to be seen on both.
 */
export const IMAGES = { ...HOME, ...ICONS, ...DRAWINGS, ...FLAGS, ...BACKGROUNDS };

export type ImageName = keyof typeof IMAGES;
