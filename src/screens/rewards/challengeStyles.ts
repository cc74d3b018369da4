import { centred, COLORS, FONTS, getFontSize, RADIUS, row, sheet, SPACE } from '../../theme/index.ts';

/** Challenges, and who has the most stars. */
export const ChallengeStyles = sheet(({ theme, wide, words }) => ({
  card: {
    ...row,
    width: '100%',
    minHeight: 110,
    gap: SPACE.m,
    padding: SPACE.l,
    borderRadius: RADIUS.panel,
    overflow: 'hidden',
    backgroundColor: '#3B4BA0',
  },
  balance: { ...row, gap: SPACE.s },
  count: { fontFamily: FONTS.fontBold, fontSize: 44, lineHeight: 50, color: COLORS.white },
  prize: { fontFamily: FONTS.fontBold, fontSize: getFontSize(30), color: COLORS.white },
  bigStar: { width: 32, height: 32 },
  caption: { ...words.note, color: COLORS.white },
  trophy: { width: 84, height: 84 },

  section: { ...row, justifyContent: 'space-between', paddingTop: SPACE.xl, paddingBottom: SPACE.m },
  period: { ...words.name, fontSize: getFontSize(18) },
  ends: { ...row, gap: SPACE.xs },
  clockIcon: { width: 16, height: 16 },
  left: { ...words.note, color: theme.accent },
  challenge: {
    ...row,
    gap: SPACE.m,
    padding: SPACE.l,
    borderWidth: 1,
    borderRadius: RADIUS.panel,
    borderColor: theme.edge,
    backgroundColor: theme.card,
  },
  sign: { width: 40, height: 40 },
  words: { flex: 1, gap: SPACE.xs },
  title: { ...words.name, fontSize: getFontSize(wide ? 18 : 16) },
  text: { ...words.note },
  reward: { ...row, gap: SPACE.xs },
  times: { fontFamily: FONTS.fontBold, fontSize: getFontSize(15), color: theme.title },
  star: { width: 20, height: 20 },

  person: { ...row, gap: SPACE.m, minHeight: 60, paddingHorizontal: SPACE.m, borderRadius: RADIUS.panel },
  me: { backgroundColor: theme.book },
  rank: { ...centred, width: 28 },
  medal: { width: 26, height: 26 },
  name: { ...words.text, flex: 1, fontFamily: FONTS.fontMedium, color: theme.title },
}));
