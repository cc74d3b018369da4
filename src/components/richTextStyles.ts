import type { TextStyle } from 'react-native';
import { COLORS, FONTS } from '../theme/index.ts';

const HEADINGS = { h1: 32, h2: 30, h3: 28, h4: 26, h5: 14, h6: 12 };

const each = (tags: string[], style: TextStyle): Record<string, TextStyle> =>
  Object.fromEntries(tags.map((tag) => [tag, style]));

/** How moments, comments and suggestions look where people read them: a text style for each tag. */
export function richTextStyles(darkMode: boolean): Record<string, TextStyle> {
  const color = darkMode ? COLORS.backgroundWhite : COLORS.titleColor;
  const face = darkMode ? FONTS.fontMedium : FONTS.fontRegular;
  const block = { fontFamily: face, color, fontSize: 18, marginBottom: 5 };
  const inline = {
    fontFamily: FONTS.fontRegular,
    color: darkMode ? COLORS.backgroundWhite : COLORS.darkGreyColor,
    fontSize: 18,
  };
  const headings = Object.entries(HEADINGS).map(([tag, fontSize]) => [
    tag,
    { fontFamily: FONTS.fontBold, color, fontSize, marginBottom: 5 },
  ]);
  return {
    ...each(['b', 'strong'], { ...inline, fontFamily: FONTS.fontBold }),
    ...each(['i', 'em'], { ...inline, fontFamily: FONTS.fontItalic, fontStyle: 'italic' }),
    ...each(['u'], { ...inline, textDecorationLine: 'underline' }),
    ...each(['s', 'strike'], { ...inline, textDecorationLine: 'line-through' }),
    ...each(['pre', 'code'], inline),
    ...each(['div', 'span', 'article', 'section', 'blockquote'], block),
    ...each(['ul', 'ol', 'li'], { fontFamily: FONTS.fontRegular, color, fontSize: 18 }),
    ...(Object.fromEntries(headings) as Record<string, TextStyle>),
    // Without a colour of its own, a paragraph takes that of the block around it.
    p: darkMode ? block : { fontFamily: face, fontSize: 18, lineHeight: 20, marginBottom: 5 },
    a: darkMode ? block : { fontFamily: face, color: COLORS.primaryColor, fontSize: 18, lineHeight: 20 },
    img: { display: 'none' },
  };
}
