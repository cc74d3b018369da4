import { FONTS } from '../fonts';
import { centred } from '../layout.ts';
import { sheet } from '../sheet.ts';
import { getFontSize } from '../sizes.ts';

/** What somebody without journals can do. */
export const NoJournals = sheet(({ theme, wide }) => ({
  ways: { alignItems: 'center', gap: 8 },
  button: wide ? { width: 150, height: 50 } : { width: 128, height: 44 },
  buttonText: { fontFamily: FONTS.fontMedium, fontSize: getFontSize(wide ? 16 : 14) },
  plus: { width: wide ? 25 : 20, height: wide ? 25 : 20, marginEnd: 5 },
  skip: { ...centred, minHeight: 44, minWidth: 88 },
  skipText: { fontFamily: FONTS.fontMedium, fontSize: getFontSize(16), color: theme.faint },
}));

/** Above one's journals, while there is something to tell. */
export const HomeBanner = sheet(({ width, wide }) => ({
  banner: { alignSelf: 'center', marginTop: 20 },
  picture: wide ? { width: Math.min(width - 80, 1160), height: 180 } : { width: width - 36, height: 110 },
}));
