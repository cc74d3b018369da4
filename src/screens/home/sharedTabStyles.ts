import { FONTS } from '../../theme/fonts';
import { centred, SPACE } from '../../theme/layout.ts';
import { sheet } from '../../theme/sheet.ts';
import { getFontSize } from '../../theme/sizes.ts';

/** The row of people above the journals that they share. */
export const SharedFriends = sheet(({ tablet, theme, words }) => ({
  container: { paddingTop: SPACE.l, paddingBottom: SPACE.l },
  title: { ...words.title, marginBottom: SPACE.m },
  rowItem: { alignItems: 'center', width: 83, marginEnd: 11 },
  gradientContainer: { ...centred, width: 83, height: 83, borderRadius: 42 },
  avatarContainer: { ...centred, width: 77, height: 77, borderRadius: 39, backgroundColor: theme.page },
  description: {
    fontSize: getFontSize(tablet ? 13 : 12),
    fontFamily: FONTS.fontMedium,
    color: theme.title,
    textAlign: 'center',
    marginTop: SPACE.s,
    maxWidth: 83,
  },
}));
