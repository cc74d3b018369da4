import { COLORS } from '../colors.ts';
import { FONTS } from '../fonts';
import { centred } from '../layout.ts';
import { sheet } from '../sheet.ts';
import { getFontSize } from '../sizes.ts';

/** The page of journals that others share. */
export const SharedTab = sheet(({ dark }) => ({
  safeArea: { flex: 1, backgroundColor: dark ? COLORS.darkModeBgColor : COLORS.whiteColor },
}));

/** The row of friends above them. */
export const SharedFriends = sheet(({ dark, tablet }) => ({
  container: { paddingTop: 20, paddingBottom: 10 },
  rowItem: { ...centred, width: 83, height: 83, marginEnd: 11 },
  gradientContainer: { ...centred, width: '100%', height: '100%', borderRadius: 40, flexDirection: 'row' },
  avatarContainer: { ...centred, width: 77, height: 77, borderRadius: 70 },
  title: {
    fontSize: getFontSize(18),
    fontFamily: FONTS.fontMedium,
    color: dark ? COLORS.backgroundWhite : COLORS.titleDarkcolor,
    marginBottom: 10,
  },
  description: {
    fontSize: getFontSize(tablet ? 16 : 14),
    fontFamily: FONTS.fontMedium,
    color: dark ? COLORS.gray6 : COLORS.gray14,
    textAlign: 'center',
    marginTop: 10,
    maxWidth: 83,
  },
}));
