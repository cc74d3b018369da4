import { FONTS } from '../../theme/fonts';
import { row, SPACE } from '../../theme/layout.ts';
import { sheet } from '../../theme/sheet.ts';
import { getFontSize } from '../../theme/sizes.ts';

/** What a group is, and who is in it. */
export const GroupInfo = sheet(({ theme, words }) => ({
  card: { ...row, gap: SPACE.m, paddingVertical: SPACE.l, borderBottomWidth: 1, borderBottomColor: theme.line },
  edit: { gap: SPACE.l, paddingVertical: SPACE.l, borderBottomWidth: 1, borderBottomColor: theme.line },
  save: { alignSelf: 'center' },
  words: { flex: 1, gap: 2, alignItems: 'flex-start' },
  name: { ...words.name, maxWidth: '100%', fontSize: getFontSize(18) },
  note: { ...words.note, fontSize: getFontSize(13) },
  heading: { ...words.name, paddingTop: SPACE.l, paddingBottom: SPACE.s },
  member: { ...row, gap: SPACE.m, minHeight: 66 },
  who: { ...row, maxWidth: '100%', gap: SPACE.s },
  memberName: { flexShrink: 1, fontFamily: FONTS.fontMedium, fontSize: getFontSize(16), color: theme.title },
  admin: { ...words.note, flexShrink: 0, fontFamily: FONTS.fontMedium, color: theme.accent },
  ban: { ...row, gap: 6, minHeight: 44, paddingHorizontal: SPACE.s },
  icon: { width: 18, height: 18 },
  banText: { fontFamily: FONTS.fontMedium, fontSize: getFontSize(14), color: theme.danger },
  allowText: { fontFamily: FONTS.fontMedium, color: theme.success },
  ends: { marginTop: SPACE.l, paddingTop: SPACE.s, borderTopWidth: 1, borderTopColor: theme.line },
  end: { ...row, gap: SPACE.m, minHeight: 52 },
  endText: { fontFamily: FONTS.fontMedium, fontSize: getFontSize(16), color: theme.danger },
}));
