import { centred, FONTS, getFontSize, RADIUS, row, sheet, SPACE } from '../../theme/index.ts';

/** The page of a journal's ideas. */
export const PromptsPage = sheet(({ height, theme, wide, words }) => ({
  top: { borderBottomWidth: 1, borderBottomColor: theme.line },
  topRow: { width: '100%', maxWidth: 640, alignSelf: 'center', marginTop: SPACE.xs, marginBottom: SPACE.xs },
  timeline: { ...row, justifyContent: 'space-between', minHeight: 44, marginBottom: SPACE.m },
  timelineText: { ...words.text, fontSize: getFontSize(wide ? 16 : 15), flex: 1 },
  line: { width: 'auto', minWidth: 0, alignSelf: 'stretch', marginStart: 18, marginEnd: 0, paddingBottom: SPACE.l },
  last: { borderStartColor: 'transparent' },

  more: {
    ...row,
    gap: SPACE.l,
    padding: SPACE.l,
    borderWidth: 1,
    borderRadius: RADIUS.photo,
    borderColor: theme.edge,
    backgroundColor: theme.card,
  },
  star: { width: 50, height: 50 },
  moreWords: { flex: 1, gap: SPACE.xs },
  moreLink: { ...row, gap: SPACE.s, minHeight: 32 },
  moreText: { flexShrink: 1, fontFamily: FONTS.fontMedium, fontSize: getFontSize(18), color: theme.accent },
  arrow: { width: 18, height: 18 },
  balance: { ...words.text, fontSize: getFontSize(wide ? 16 : 15) },
  bold: { fontFamily: FONTS.fontBold, color: theme.title },

  empty: { ...centred, gap: SPACE.l, paddingTop: height * 0.14 },
  bigStar: { width: 100, height: 100 },
  emptyTitle: { fontFamily: FONTS.fontMedium, fontSize: getFontSize(24), color: theme.accent, textAlign: 'center' },
  emptyBalance: {
    paddingHorizontal: SPACE.l,
    paddingVertical: SPACE.m,
    borderRadius: RADIUS.panel,
    backgroundColor: theme.book,
  },
  button: { width: 'auto', minWidth: 170, paddingHorizontal: SPACE.l },
}));
