import { StyleSheet, type ImageStyle, type TextStyle } from 'react-native';

import { isDesktop, isTablet } from '../device/kind';
import { DARK, LIGHT, type Theme } from './colors.ts';
import { dressed, FONTS } from './fonts';
import type { Frame } from './frame.ts';
import { deviceClassOf, getFontSize, type DeviceClass } from './sizes.ts';

export type Style = TextStyle & ImageStyle;
type Styles = Record<string, Style>;

/** What a sheet is made for: the window, the theme and the kind of device. */
export interface Look extends Frame {
  theme: Theme;
  /** The same as `theme.darkMode`, which nearly every colour asks for. */
  dark: boolean;
  /** Which faces its language needs: see `dressed`. */
  script: string;
  /** A property of the device, whatever its window: a tablet's narrow window keeps a tablet's sizes. */
  tablet: boolean;
  desktop: boolean;
  /** The window has room for larger words and wider margins. */
  wide: boolean;
  words: ReturnType<typeof wordsOf>;
  /** Under what lies on a page: a journal, a moment, a card. Dark pages need none. */
  shadow: { boxShadow: string };
}

/** A page gets by with these: one title, what is read, the names in it that people look for, and notes. */
const wordsOf = (theme: Theme, wide: boolean) =>
  ({
    title: { fontFamily: FONTS.fontBold, fontSize: getFontSize(wide ? 28 : 24), color: theme.title },
    text: { fontFamily: FONTS.fontRegular, fontSize: getFontSize(wide ? 18 : 16), color: theme.text },
    name: { fontFamily: FONTS.fontBold, fontSize: getFontSize(wide ? 18 : 16), color: theme.title },
    note: { fontFamily: FONTS.fontRegular, fontSize: getFontSize(wide ? 14 : 13), color: theme.faint },
  }) as const;

/** Says at the misspelled word that no style has such a property. */
type Known<S> = { [K in keyof S]: { [P in keyof S[K]]: P extends keyof Style ? Style[P] : never } };
type Overrides<S> = (look: Look) => { [K in keyof S]?: Style };

export interface Sheet<S> {
  base: (look: Look) => S;
  /** What changes in a window of the class tablet; on a large tablet too, except for styles that `largeTablet` names. */
  tablet?: Overrides<S>;
  largeTablet?: Overrides<S>;
}

export function sheet<S extends Styles>(
  base: (look: Look) => S & NoInfer<Known<S>>,
  overrides: Omit<Sheet<NoInfer<S>>, 'base'> = {},
): Sheet<S> {
  return { base, ...overrides };
}

export function lookOf(frame: Frame, darkMode: boolean, script = ''): Look {
  const theme = darkMode ? DARK : LIGHT;
  const wide = deviceClassOf(frame) !== 'mobile';
  return {
    ...frame,
    theme,
    dark: darkMode,
    script,
    tablet: isTablet(),
    desktop: isDesktop(),
    wide,
    words: wordsOf(theme, wide),
    shadow: { boxShadow: darkMode ? 'none' : '0 1px 3px rgba(20, 30, 60, 0.16), 0 4px 14px rgba(20, 30, 60, 0.06)' },
  };
}

/** The styles of a sheet for a device class: what its override names replaces the same properties of the base. */
export function build<S extends Styles>(from: Sheet<S>, look: Look, device: DeviceClass = deviceClassOf(look)): S {
  const styles: Styles = { ...from.base(look) };
  const overrides = {
    ...(device === 'mobile' ? {} : from.tablet?.(look)),
    ...(device === 'largeTablet' ? from.largeTablet?.(look) : {}),
  } as Styles;
  for (const [name, style] of Object.entries(overrides)) styles[name] = { ...styles[name], ...style };
  for (const [name, style] of Object.entries(styles))
    if (style.fontFamily) styles[name] = dressed(style, look.script) as Style;
  return StyleSheet.create(styles) as S;
}
