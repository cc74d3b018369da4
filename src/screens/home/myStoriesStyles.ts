import { COLORS } from '../../theme/colors.ts';
import { FONTS } from '../../theme/fonts';
import { centred, RADIUS, row, SPACE } from '../../theme/layout.ts';
import { sheet } from '../../theme/sheet.ts';
import { getFontSize } from '../../theme/sizes.ts';

/** What somebody without journals can do. */
export const NoJournals = sheet(({ theme, wide }) => ({
  ways: { alignItems: 'center', gap: 8 },
  /** Names that need more room have it. */
  button: wide ? { minWidth: 150, height: 50 } : { minWidth: 128, height: 44 },
  buttonText: { fontFamily: FONTS.fontMedium, fontSize: getFontSize(wide ? 16 : 14), marginEnd: 12 },
  alone: { marginStart: 12 },
  plus: { width: wide ? 25 : 20, height: wide ? 25 : 20, marginStart: 10, marginEnd: 5 },
  skip: { ...centred, minHeight: 44, minWidth: 88 },
  skipText: { fontFamily: FONTS.fontMedium, fontSize: getFontSize(16), color: theme.faint },
}));

/** Above one's journals, while there is something to tell. */
export const HomeBanner = sheet(({ dark, wide, theme, words }) => ({
  banner: {
    ...row,
    height: wide ? 180 : 110,
    marginTop: SPACE.edge,
    paddingStart: wide ? 40 : SPACE.l,
    paddingEnd: wide ? 40 : SPACE.s,
    gap: SPACE.m,
    borderRadius: RADIUS.panel,
    backgroundColor: dark ? '#0F2A36' : '#E3F2FA',
  },
  words: { flex: 1, gap: SPACE.xs },
  title: { ...words.name, fontSize: getFontSize(wide ? 24 : 16) },
  place: { ...words.note, fontFamily: FONTS.fontMedium, color: theme.accent },
  picture: wide ? { width: 320, height: 160 } : { width: 190, height: 95 },
}));

/** Over the foot of the list, while a moment's file is on its way. */
export const MediaProgress = sheet(({ dark, theme, words }) => ({
  place: { position: 'absolute', start: 0, end: 0, bottom: 20, alignItems: 'center', pointerEvents: 'none' },
  card: {
    ...row,
    gap: 10,
    width: '90%',
    maxWidth: 640,
    minHeight: 80,
    paddingHorizontal: 10,
    borderRadius: 10,
    backgroundColor: dark ? COLORS.black1 : COLORS.gray5,
    boxShadow: '0 4px 16px rgba(0, 0, 0, 0.25)',
  },
  thumbnail: {
    ...centred,
    width: 60,
    height: 60,
    borderRadius: 10,
    overflow: 'hidden',
    backgroundColor: COLORS.orangePlaceholderColor,
  },
  photo: { width: 60, height: 60 },
  mark: { width: 28, height: 28 },
  words: { flex: 1 },
  title: { fontFamily: FONTS.fontBold, fontSize: getFontSize(16), color: theme.title, marginBottom: 8 },
  track: { height: 3, backgroundColor: dark ? COLORS.gray10 : COLORS.white },
  done: { height: 3, backgroundColor: theme.accent },
  note: { ...words.note, color: theme.text, marginTop: 6 },
}));
