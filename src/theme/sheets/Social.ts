import { COLORS } from '../colors.ts';
import { FONTS } from '../fonts';
import { centred, RADIUS, row, SPACE } from '../layout.ts';
import { sheet } from '../sheet.ts';
import { getFontSize } from '../sizes.ts';

/** What others did, and who they are. */
export const Social = sheet(({ theme, words, tablet, dark, width }) => ({
  news: {
    ...row,
    alignItems: 'flex-start',
    gap: SPACE.m,
    minHeight: 60,
    paddingVertical: SPACE.m,
    borderBottomWidth: 1,
    borderBottomColor: theme.line,
  },
  said: { flex: 1, gap: SPACE.xs },
  sentence: {
    fontFamily: FONTS.fontRegular,
    fontSize: getFontSize(14),
    lineHeight: getFontSize(20),
    color: theme.text,
  },
  bold: { fontFamily: FONTS.fontBold, color: theme.title },
  time: { ...words.note, fontSize: getFontSize(12) },
  dot: { width: 9, height: 9, borderRadius: 5, marginTop: 6, backgroundColor: theme.accent },
  answers: { ...row, marginStart: -SPACE.m },
  answer: { textTransform: 'uppercase', fontFamily: FONTS.fontMedium, fontSize: getFontSize(14), color: theme.accent },
  reject: { fontFamily: FONTS.fontMedium, color: theme.faint },
  answered: { fontFamily: FONTS.fontMedium, fontSize: getFontSize(14), marginTop: SPACE.xs, color: theme.faint },
  greyFace: { width: 40, height: 40, borderRadius: 20 },
  greyWords: { flex: 1, gap: SPACE.s, paddingTop: SPACE.xs },
  greySentence: { width: '70%', height: 12, borderRadius: 4 },
  greyTime: { width: 100, height: 10, borderRadius: 4 },
  all: { fontFamily: FONTS.fontRegular, color: theme.faint },

  person: { alignItems: 'center', gap: SPACE.m, paddingTop: SPACE.s },
  divider: { alignSelf: 'stretch', borderBottomWidth: 1, borderBottomColor: theme.line, marginBottom: SPACE.m },
  name: { ...words.title, textAlign: 'center' },
  tiles: { ...row },
  // Long captions stand side by side on the smallest phones, too.
  tile: {
    alignItems: 'center',
    flexShrink: 1,
    minWidth: tablet ? 128 : width < 360 ? 64 : 96,
    paddingHorizontal: width < 400 ? SPACE.xs : SPACE.s,
  },
  between: { borderStartWidth: 1, borderStartColor: theme.line },
  number: { fontFamily: FONTS.fontMedium, fontSize: getFontSize(30), lineHeight: getFontSize(36), color: theme.accent },
  caption: {
    fontFamily: FONTS.fontMedium,
    fontSize: getFontSize(tablet ? 18 : width < 360 ? 12 : 14),
    color: theme.text,
    textAlign: 'center',
  },
  // Where a language needs more room, the second stands below the first.
  buttons: { ...row, flexWrap: 'wrap', justifyContent: 'center', gap: SPACE.m },
  button: {
    ...row,
    ...centred,
    gap: 5,
    minWidth: 144,
    paddingHorizontal: SPACE.m,
    height: 44,
    borderRadius: RADIUS.round,
    borderWidth: 1,
    borderColor: dark ? COLORS.gray12 : COLORS.gray14,
  },
  noButton: { minWidth: 144 },
  buttonText: { fontFamily: FONTS.fontMedium, fontSize: getFontSize(14), color: theme.text },
  icon: { width: 20, height: 20 },
}));
