import { centred, COLORS, FONTS, getFontSize, RADIUS, row, sheet, SPACE } from '../../theme/index.ts';

/** What the assistant suggests stands in a tinted frame, wherever it shows. */
export const frameColours = (dark: boolean) =>
  dark ? (['#5A97B5', '#7A6BB0', '#8F5C93'] as const) : (['#7CC4DE', '#A9A4E0', '#E08FD8'] as const);

/** The box in which words are suggested, and the one that says that stars are missing. */
export const Assistant = sheet(({ dark, theme, wide, words, height }) => ({
  box: { padding: SPACE.edge, gap: SPACE.m },
  head: { ...row, gap: SPACE.s },
  vector: { width: 20, height: 20 },
  field: { ...words.name, flex: 1, fontSize: getFontSize(wide ? 16 : 14), textTransform: 'uppercase' },
  close: { marginEnd: -SPACE.m, marginVertical: -SPACE.m },
  /** Both texts are there to be compared, so neither drives the other away. */
  own: { maxHeight: Math.min(200, height * 0.2), flexGrow: 0 },
  ownText: { ...words.text, color: theme.faint, lineHeight: getFontSize(wide ? 26 : 23) },

  frame: { borderRadius: RADIUS.panel, padding: 1.5 },
  paper: {
    gap: SPACE.m,
    padding: SPACE.l,
    paddingBottom: SPACE.m,
    borderRadius: RADIUS.panel - 1.5,
    backgroundColor: dark ? COLORS.darkModeSecBgColor : COLORS.white,
  },
  suggested: { maxHeight: Math.min(200, height * 0.26), flexGrow: 0 },
  text: { ...words.text, lineHeight: getFontSize(wide ? 26 : 23) },
  bar: { width: '100%', height: 20, borderRadius: RADIUS.photo },
  choices: { ...row, flexWrap: 'wrap', gap: SPACE.s },
  choice: {
    ...row,
    gap: 6,
    minHeight: 44,
    paddingHorizontal: SPACE.m,
    borderWidth: 1,
    borderRadius: RADIUS.round,
    borderColor: theme.accent,
  },
  choiceText: { fontFamily: FONTS.fontMedium, fontSize: getFontSize(15), color: theme.accent },
  choiceIcon: { width: 16, height: 16 },
  arrow: { width: 12, height: 12 },

  info: { ...row, gap: SPACE.s, minHeight: 30 },
  infoIcon: { width: 18, height: 18 },
  infoText: { ...words.note, flex: 1 },
  balance: { width: 76, height: 30 },
  balanceText: { fontSize: getFontSize(15) },
  star: { width: 18, height: 18, marginEnd: 6 },
  buttons: { ...row, gap: SPACE.m },
  button: { flex: 1, width: 'auto', marginTop: 0 },
  quiet: { borderWidth: 1, borderColor: dark ? COLORS.gray11 : COLORS.lightGrayBorderColor },
  quietText: { fontFamily: FONTS.fontBold, color: theme.title },

  lacking: { ...centred, padding: SPACE.edge, gap: SPACE.m },
  lackingPicture: { width: '100%', height: wide ? 300 : 200, borderRadius: 20 },
  lackingTitle: { ...words.title, fontSize: getFontSize(wide ? 24 : 20), textAlign: 'center' },
  lackingText: { ...words.text, fontSize: getFontSize(wide ? 18 : 15), textAlign: 'center' },
  earn: {
    ...centred,
    width: wide ? 137.5 : 130,
    height: wide ? 62.5 : 50,
    borderWidth: 1.5,
    borderRadius: RADIUS.round,
    borderColor: theme.accent,
  },
  earnText: { fontFamily: FONTS.fontBold, fontSize: getFontSize(16), color: theme.accent },
}));
