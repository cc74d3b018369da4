import { RADIUS, row, sheet, SPACE } from '../../theme/index.ts';
import { COLORS, FONTS } from '../../theme/index.ts';

export const StarCardStyles = sheet(({ wide, words }) => ({
  card: {
    width: '100%',
    minHeight: wide ? 140 : 160,
    borderRadius: RADIUS.panel,
    overflow: 'hidden',
    justifyContent: 'space-between',
    backgroundColor: '#3B4BA0',
  },
  top: { ...row, alignItems: 'flex-end', justifyContent: 'space-between', padding: SPACE.l, gap: SPACE.m },
  balance: { ...row, gap: SPACE.s },
  count: { fontFamily: FONTS.fontBold, fontSize: 48, lineHeight: 54, color: COLORS.white },
  star: { width: 34, height: 34 },
  caption: { ...words.note, color: COLORS.white },
  link: { flexShrink: 1, minHeight: 44, justifyContent: 'flex-end' },
  linkText: { ...words.note, color: COLORS.white, textDecorationLine: 'underline' },
  band: { paddingHorizontal: SPACE.l, paddingVertical: SPACE.s, backgroundColor: 'rgba(16, 24, 64, 0.45)' },
}));
