import { COLORS } from '../colors.ts';
import { FONTS } from '../fonts';
import { centred, overButtons, RADIUS, row, SPACE } from '../layout.ts';
import { sheet } from '../sheet.ts';
import { getFontSize } from '../sizes.ts';

const everywhere = { position: 'absolute', top: 0, bottom: 0, start: 0, end: 0 } as const;

/** Everything that lies over a screen: sheets, dialogs, and the rows of what they offer. */
export const Overlay = sheet(({ dark, theme, height }) => {
  return {
    dim: { ...everywhere, backgroundColor: dark ? 'rgba(0, 0, 0, 0.65)' : 'rgba(20, 24, 32, 0.5)' },
    room: { flex: 1, alignItems: 'center', justifyContent: 'flex-end' },
    middle: { justifyContent: 'center', padding: 16 },
    panel: {
      width: '100%',
      flexShrink: 1,
      maxWidth: 560,
      maxHeight: height * 0.92,
      overflow: 'hidden',
      borderTopStartRadius: 20,
      borderTopEndRadius: 20,
      backgroundColor: dark ? COLORS.darkModeSecBgColor : COLORS.backgroundWhite,
    },
    card: { borderRadius: 20, boxShadow: '0 12px 40px rgba(0, 0, 0, 0.3)' },

    head: { minHeight: 44, marginTop: 12, marginBottom: 8, justifyContent: 'center' },
    heading: {
      paddingHorizontal: 56,
      color: theme.title,
      fontFamily: FONTS.fontBold,
      fontSize: getFontSize(20),
      textAlign: 'center',
    },
    headingAtStart: { paddingStart: SPACE.edge, textAlign: 'auto' },
    close: { position: 'absolute', end: 8, top: 0 },
    option: {
      ...centred,
      flexDirection: 'row',
      gap: 10,
      minHeight: 56,
      paddingVertical: 12,
      paddingHorizontal: 20,
      borderTopWidth: 1,
      borderTopColor: dark ? COLORS.darkModeBorderColor : COLORS.saperatorColor,
    },
    optionIcon: { width: 20, height: 20 },
    optionText: { color: theme.title, fontFamily: FONTS.fontRegular, fontSize: getFontSize(18), textAlign: 'center' },
    optionNote: { color: theme.faint, fontFamily: FONTS.fontRegular, fontSize: getFontSize(14) },
    optionDanger: { color: theme.danger, fontFamily: FONTS.fontRegular },
    optionQuiet: { color: theme.faint, fontFamily: FONTS.fontRegular },
    optionChosen: { color: theme.accent, fontFamily: FONTS.fontBold },
    optionTick: { position: 'absolute', end: SPACE.edge, width: 22, height: 22 },

    alert: { maxWidth: 380 },
    words: { gap: 8, paddingHorizontal: 24, paddingTop: 24, paddingBottom: 20 },
    title: { color: theme.title, fontFamily: FONTS.fontBold, fontSize: getFontSize(18), textAlign: 'center' },
    message: { color: theme.text, fontFamily: FONTS.fontRegular, fontSize: getFontSize(16), textAlign: 'center' },
    buttons: { gap: 10, paddingHorizontal: 20, paddingBottom: 20 },
    button: { width: 'auto', minHeight: 48, height: 'auto', marginTop: 0, paddingHorizontal: 12, paddingVertical: 10 },
    buttonText: { fontSize: getFontSize(16), textAlign: 'center' },
    quiet: { backgroundColor: dark ? COLORS.gray10 : COLORS.greyColor },
    quietText: { color: dark ? COLORS.white : theme.accent, fontFamily: FONTS.fontMedium },
  };
});

/** The small card that says how something went. It is dark in both themes, so that it stands out from any screen. */
export const Toasts = sheet(({ dark, theme, height }) => {
  return {
    /** Below the title bar and its buttons, and above the tabs and the round button for a new moment. */
    room: { top: 72, bottom: overButtons(height) },
    host: { position: 'absolute', start: 0, end: 0, zIndex: 10, alignItems: 'center', paddingHorizontal: 16 },
    place: { width: '100%', maxWidth: 440 },
    toast: {
      ...row,
      gap: 12,
      paddingHorizontal: 16,
      paddingVertical: 14,
      borderRadius: RADIUS.panel,
      backgroundColor: dark ? COLORS.gray10 : COLORS.black1,
      boxShadow: '0 6px 24px rgba(0, 0, 0, 0.3)',
    },
    mark: { width: 24, height: 24 },
    text1: { color: COLORS.white, fontFamily: FONTS.fontBold, fontSize: getFontSize(16) },
    text2: { color: COLORS.white, fontFamily: FONTS.fontRegular, fontSize: getFontSize(15) },

    banner: {
      ...row,
      gap: 12,
      padding: 14,
      borderRadius: RADIUS.panel,
      borderStartWidth: 3,
      borderColor: theme.accent,
      backgroundColor: dark ? COLORS.darkModeSecBgColor : COLORS.white,
      boxShadow: '0 6px 24px rgba(0, 0, 0, 0.3)',
    },
    bell: { width: 36, height: 36 },
    title: { color: theme.title, fontFamily: FONTS.fontBold, fontSize: getFontSize(16) },
    description: {
      color: theme.text,
      fontFamily: FONTS.fontRegular,
      fontSize: getFontSize(16),
      lineHeight: 24,
    },
  };
});
