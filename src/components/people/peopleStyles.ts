import { COLORS } from '../../theme/colors.ts';
import { FONTS } from '../../theme/fonts';
import { centred, RADIUS, row, SPACE } from '../../theme/layout.ts';
import { sheet } from '../../theme/sheet.ts';
import { getFontSize } from '../../theme/sizes.ts';

/** The row that shows somebody in a list of people. */
export const People = sheet(({ theme, tablet, dark }) => ({
  row: { ...row, minHeight: 60, gap: SPACE.s, borderBottomWidth: 1, borderBottomColor: theme.line },
  person: { ...row, flex: 1, gap: SPACE.m, minHeight: 60 },
  face: { position: 'absolute', end: -3, bottom: -3, width: 15, height: 15 },
  name: { flex: 1, fontFamily: FONTS.fontMedium, fontSize: getFontSize(tablet ? 18 : 14), color: theme.text },
  chat: { width: 22, height: 22 },
  follow: { ...centred, minWidth: 84, height: 34, paddingHorizontal: SPACE.m, borderRadius: RADIUS.round },
  following: { backgroundColor: 'transparent', borderWidth: 1, borderColor: dark ? COLORS.gray14 : COLORS.gray15 },
  notYet: { backgroundColor: COLORS.primaryColor },
  followText: { fontFamily: FONTS.fontMedium, fontSize: getFontSize(13), color: COLORS.white },
  followingText: { fontFamily: FONTS.fontMedium, color: theme.text },
}));
