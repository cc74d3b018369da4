import { loadAsync } from 'expo-font';
import type { TextStyle } from 'react-native';
import { FACES, fontNames } from './faces.ts';

export const FONTS = fontNames();

/** Text that is drawn before its font is there keeps the system's, so the first screen waits for the app's own files. */
export const FONTS_AT_ONCE = false;

export const loadFonts = (): Promise<void> =>
  loadAsync(Object.fromEntries(FACES.map(({ name, file }) => [name, file])));

/** The system finds a fitting weight by itself for scripts that the face lacks. */
export const weightOf = (_family: string | undefined): TextStyle['fontWeight'] => undefined;
