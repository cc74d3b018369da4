import { COLORS } from '../../theme/colors.ts';
import { FONTS } from '../../theme/fonts';
import { sheet } from '../../theme/sheet.ts';
import { getFontSize } from '../../theme/sizes.ts';

/** A bar of tabs below the bar of a page, and the pages behind it. */
export const TopTabs = sheet(({ dark, theme, wide, height }) => {
  // Marks above and below the letters of some scripts would be cut.
  const marks = { paddingVertical: 2, marginVertical: -2 };
  const label = { ...marks, fontSize: getFontSize(wide ? 15 : 12), textAlign: 'center' } as const;
  const side = wide ? 22 : Math.max(18, Math.round(height * 0.0236));
  return {
    bar: {
      flexGrow: 0,
      flexShrink: 0,
      height: 60,
      backgroundColor: theme.bar,
      borderBottomWidth: wide ? 1 : 0,
      borderBottomColor: theme.line,
    },
    /** Without pictures the words are larger, and the line is as wide as its tab. */
    plainBar: {
      height: 48,
      // They belong to the title above: its line would part them.
      marginTop: -1,
      backgroundColor: theme.page,
      borderBottomWidth: 1,
    },
    plainTabs: { paddingHorizontal: 0 },
    plainLabel: { fontSize: getFontSize(wide ? 16 : 14) },
    plainLine: { width: 'auto', alignSelf: 'stretch', marginTop: 10, marginHorizontal: -4 },
    /** Names that need more than the window scroll sideways. */
    tabs: { flexGrow: 1, paddingHorizontal: 15 },
    tab: { alignItems: 'center', justifyContent: 'flex-end', gap: 4, paddingHorizontal: 4 },
    icon: { width: side, height: side },
    label: { ...label, fontFamily: FONTS.fontRegular, color: dark ? COLORS.gray12 : COLORS.gray14 },
    chosenLabel: { ...label, fontFamily: FONTS.fontBold, color: theme.title },
    line: { width: 44, height: 2, marginTop: 4 },
    chosenLine: { backgroundColor: theme.title },
    page: { flex: 1 },
    behind: { display: 'none' },
  };
});
