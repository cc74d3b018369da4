import { StyleSheet, type TextStyle } from 'react-native';

import { DARK, LIGHT } from '../theme/colors.ts';
import { dressed, FONTS, useScript } from '../theme/index.ts';

export type RichTextStyles = Partial<Record<string, TextStyle>>;

const HEADINGS = { h1: 32, h2: 30, h3: 28, h4: 26, h5: 14, h6: 12 };

const each = (tags: string[], style: TextStyle): Record<string, TextStyle> =>
  Object.fromEntries(tags.map((tag) => [tag, style]));

function make(darkMode: boolean, script: string): RichTextStyles {
  const face = (fontFamily: string) => dressed({ fontFamily }, script);
  const { text, title, accent } = darkMode ? DARK : LIGHT;
  const words = { ...face(FONTS.fontRegular), color: text, fontSize: 18, lineHeight: 26 };
  const headings = Object.entries(HEADINGS).map(([tag, fontSize]): [string, TextStyle] => [
    tag,
    { ...face(FONTS.fontBold), color: title, fontSize, lineHeight: fontSize * 1.3, marginBottom: 5 },
  ]);
  return StyleSheet.create({
    ...each(['p', 'div', 'pre'], { ...words, marginBottom: 5 }),
    ...each(['li'], words),
    ...Object.fromEntries(headings),
    // Words inside a line change only what their tag is about: bold words of a heading stay as large as the heading.
    ...each(['b', 'strong'], face(FONTS.fontBold)),
    ...each(['i', 'em'], { ...face(FONTS.fontItalic), fontStyle: 'italic' }),
    u: { textDecorationLine: 'underline' },
    ...each(['s', 'strike'], { textDecorationLine: 'line-through' }),
    a: { color: accent, textDecorationLine: 'underline' },
  });
}

const made = new Map<string, RichTextStyles>();

/** How moments, comments and suggestions look where people read them: a text style for each tag. */
export function useRichTextStyles(darkMode: boolean): RichTextStyles {
  const script = useScript();
  const key = `${darkMode} ${script}`;
  const styles = made.get(key) ?? make(darkMode, script);
  made.set(key, styles);
  return styles;
}
