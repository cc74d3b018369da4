import { centred, FONTS, getFontSize, row, sheet, SPACE } from '../../theme/index.ts';

/** How stars came and went. */
export const StarHistory = sheet(({ dark, theme, wide, words }) => ({
  top: { paddingTop: SPACE.l },
  heading: { ...words.name, fontSize: getFontSize(18), paddingTop: SPACE.edge, paddingBottom: SPACE.m },
  row: { ...row, gap: SPACE.m, minHeight: 64, borderTopWidth: 1, borderTopColor: theme.line },
  sign: { ...centred, width: 40, height: 40, borderRadius: 20, backgroundColor: theme.book },
  signIcon: { width: 22, height: 22 },
  what: { flex: 1, gap: 2, paddingVertical: SPACE.s },
  label: { ...words.text, fontFamily: FONTS.fontMedium, fontSize: getFontSize(wide ? 17 : 16), color: theme.title },
  when: { ...words.note },
  stars: { fontFamily: FONTS.fontBold, fontSize: getFontSize(17) },
  came: { fontFamily: FONTS.fontBold, color: dark ? theme.success : '#3F7A00' },
  went: { fontFamily: FONTS.fontBold, color: dark ? theme.danger : '#D01818' },
  star: { width: 20, height: 20 },
}));
