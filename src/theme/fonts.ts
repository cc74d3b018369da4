import { loadAsync } from 'expo-font';
import type { TextStyle } from 'react-native';

import { useLanguage } from '../i18n/index.ts';
import { FACES, fontNames } from './faces.ts';

export const FONTS = fontNames();

/** Text that is drawn before its font is there keeps the system's, so the first screen waits for the app's own files. */
export const FONTS_AT_ONCE = false;

export const loadFonts = (): Promise<void> =>
  loadAsync(Object.fromEntries(FACES.map(({ name, file }) => [name, file])));

/**
 * Languages that are set in a face of the system. Of Greek ours knows only what mathematics needs, which would stand out in
 * every word; and iPhones write Urdu in a hand that is twice as high as our lines, unless they are asked for another one.
 */
const ofSystem: Partial<Record<string, TextStyle>> = { el: { fontFamily: undefined }, ur: { fontFamily: 'Geeza Pro' } };

/** The language, if it is one of these. */
export function useScript(): string {
  const language = useLanguage();
  return language in ofSystem ? language : '';
}

/** How a style that names a face is drawn. For other scripts that the face lacks the system finds the weight by itself. */
export function dressed(style: TextStyle, script: string): TextStyle {
  const other = ofSystem[script];
  const face = other && FACES.find(({ name }) => name === style.fontFamily);
  if (!face) return style;
  return { fontWeight: face.weight, ...(face.name === 'Nunito-Italic' && { fontStyle: 'italic' }), ...style, ...other };
}
