import { FONTS } from '../fonts';
import { RADIUS, row, SPACE } from '../layout.ts';
import { sheet } from '../sheet.ts';
import { getFontSize } from '../sizes.ts';

/** Journals and people in rows; all names begin on one line. */
export const JournalRow = sheet(({ theme, tablet, dark }) => ({
  row: { ...row, gap: SPACE.m, borderBottomWidth: 1, borderBottomColor: theme.line },
  link: { ...row, flex: 1, gap: SPACE.l, paddingVertical: 10 },
  /** Apart from the journals below. */
  section: {
    gap: SPACE.xs,
    marginVertical: SPACE.l,
    padding: SPACE.l,
    borderRadius: RADIUS.panel,
    borderWidth: 1,
    borderColor: theme.line,
    backgroundColor: theme.card,
  },
  closed: { ...row, gap: SPACE.m, paddingTop: SPACE.m },
  cover: { width: 100, height: 70, borderRadius: RADIUS.photo, overflow: 'hidden' },
  face: { width: 100, height: 70, alignItems: 'center', justifyContent: 'center' },
  words: { flex: 1, alignItems: 'flex-start', gap: 2 },
  name: { fontFamily: FONTS.fontBold, fontSize: getFontSize(tablet ? 17 : 16), color: theme.title },
  owner: { fontFamily: FONTS.fontRegular, fontSize: getFontSize(14), color: theme.faint },
  age: { fontFamily: FONTS.fontRegular, fontSize: getFontSize(12), color: theme.faint },
  /** Quiet, because it stands in every row. */
  restore: {
    width: 'auto',
    minWidth: 90,
    height: 30,
    minHeight: 30,
    marginTop: 0,
    paddingHorizontal: SPACE.m,
    borderRadius: RADIUS.round,
    backgroundColor: dark ? '#0B2733' : '#DFEEF5',
  },
  restoreText: { fontFamily: FONTS.fontMedium, fontSize: getFontSize(14), color: dark ? '#6FC4EC' : '#01597C' },
}));
