import { COLORS } from '../../theme/colors.ts';
import { FONTS } from '../../theme/fonts';
import { centred } from '../../theme/layout.ts';
import { sheet } from '../../theme/sheet.ts';
import { getFontSize } from '../../theme/sizes.ts';

/** What the app says when it has no network, or has failed. */
export const Notices = sheet(({ dark, theme }) => ({
  place: { position: 'absolute', top: 0, start: 0, end: 0, zIndex: 1, alignItems: 'center', pointerEvents: 'none' },
  strip: {
    ...centred,
    flexDirection: 'row',
    gap: 8,
    paddingVertical: 6,
    paddingHorizontal: 16,
    borderBottomStartRadius: 16,
    borderBottomEndRadius: 16,
    backgroundColor: COLORS.darkGreyColor,
  },
  cloud: { width: 16, height: 16 },
  small: { paddingVertical: 1, paddingHorizontal: 12, borderBottomStartRadius: 8, borderBottomEndRadius: 8 },
  smallCloud: { width: 12, height: 12 },
  stripText: { flexShrink: 1, color: COLORS.white, fontFamily: FONTS.fontMedium, fontSize: getFontSize(13) },

  sheet: { maxHeight: 630 },
  drawing: { width: '100%', height: 240, marginTop: 24 },
  title: {
    color: theme.title,
    fontFamily: FONTS.fontBold,
    fontSize: getFontSize(22),
    textAlign: 'center',
  },
  text: {
    color: theme.faint,
    fontFamily: FONTS.fontRegular,
    fontSize: getFontSize(16),
    textAlign: 'center',
    marginTop: 8,
    paddingHorizontal: 24,
  },
  ok: {
    width: 120,
    minHeight: 44,
    alignSelf: 'center',
    marginVertical: 24,
    borderWidth: 1,
    borderColor: theme.accent,
  },
  okText: { color: theme.accent, fontFamily: FONTS.fontMedium, fontSize: getFontSize(16) },

  page: { ...centred, flex: 1, padding: 24, backgroundColor: dark ? COLORS.darkModeBgColor : COLORS.backgroundWhite },
  cup: { width: '100%', maxWidth: 420, height: 180 },
  words: { marginVertical: 24, maxWidth: 420 },
  home: { maxWidth: 320, marginTop: 0 },
}));
