/*
 * Merges four groups of pictures into one object, takes the allowed names from its keys, and
 * offers the same functions by plain string.
 */
import type { Draw } from '../render.ts';
import { covers } from './covers.ts';
import { home } from './home.ts';
import { kitchen } from './kitchen.ts';
import { outdoors } from './outdoors.ts';

/** Every picture of the sample journals and templates. */
export const pictures = { ...outdoors, ...kitchen, ...home, ...covers };

export type PictureName = keyof typeof pictures;

export const drawings = new Map<string, Draw>(Object.entries(pictures));
