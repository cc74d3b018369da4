import { COLORS } from '../colors.ts';
import { FONTS } from '../fonts';
import { row } from '../layout.ts';
import { sheet } from '../sheet.ts';
import { getFontSize } from '../sizes.ts';

/** What people set for themselves, in groups of rows. */
export const SettingScreen = sheet(({ dark, theme }) => {
  return {
    mainContainer: { flex: 1, backgroundColor: dark ? COLORS.black : COLORS.gray6 },
    column: { width: '100%', maxWidth: 640, alignSelf: 'center', padding: 16, gap: 16 },
    group: { borderRadius: 14, overflow: 'hidden', backgroundColor: dark ? COLORS.darkModeSecBgColor : COLORS.white },
    person: { ...row, gap: 16, padding: 16 },
    words: { flex: 1, alignItems: 'flex-start', gap: 2 },
    name: { fontFamily: FONTS.fontBold, fontSize: getFontSize(20), color: theme.title },
    note: { fontFamily: FONTS.fontRegular, fontSize: getFontSize(14), color: theme.faint },
    row: { ...row, minHeight: 56, gap: 14, paddingHorizontal: 16, paddingVertical: 8 },
    line: { height: 1, marginStart: 52, backgroundColor: dark ? COLORS.darkModeSeperatorColor : COLORS.saperatorColor },
    icon: { width: 22, height: 22 },
    title: { flex: 1, fontFamily: FONTS.fontRegular, fontSize: getFontSize(16), color: theme.text },
    danger: { fontFamily: FONTS.fontMedium, color: theme.danger },
    arrow: { width: 18, height: 18 },
    flag: { width: 26, height: 18 },
  };
});
