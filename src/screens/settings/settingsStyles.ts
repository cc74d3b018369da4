/*
 * Builds two style sheets, a large one for the settings list with the person above it, and a small
 * one for editing one's record. The large one derives its measures from the window's width and
 * height and its colours from the theme, so nothing in it is fixed before the window is known. Its
 * second argument holds what differs on tablets.
 */
import { COLORS } from '../../theme/colors.ts';
import { FONTS } from '../../theme/fonts';
import { RADIUS, row, SPACE } from '../../theme/layout.ts';
import { sheet } from '../../theme/sheet.ts';
import { getFontSize, getIconSize } from '../../theme/sizes.ts';

/** The settings: who is signed in, and one calm list of everything else. */
export const SettingScreen = sheet(
  ({ dark, theme, words, width, height }) => {
    // Narrow windows get tighter gaps and paddings and slightly smaller text: a row's title goes
    // from 16 to 15, and the star text is set to 12.
    const small = width < 360;
    // The colour of a row's title. Setting.tsx chooses between the same two for the row's icon, so
    // a change here needs one there.
    const ink = dark ? COLORS.white : COLORS.gray14;
    // Two heights below depend on the window. A row's least height is a fifteenth of it, held
    // between 44 and 64: a window of 600 gives 40 and so 44, 900 gives 60, and 1050 gives 70 and
    // so 64. The list of followers takes the larger of the height less 300 and six tenths of it:
    // 900 gives 600 rather than 540, while 600 gives 360 rather than 300. The two meet at 750.
    return {
      mainContainer: { flex: 1, backgroundColor: dark ? COLORS.black : COLORS.white },
      list: { width: '100%', maxWidth: 640, alignSelf: 'center', paddingBottom: SPACE.l },

      person: { alignItems: 'center', gap: SPACE.m, paddingTop: SPACE.edge, paddingHorizontal: SPACE.edge },
      profileName: { ...words.title, fontSize: getFontSize(24), textAlign: 'center' },
      profileButtonView: { ...row, flexWrap: 'wrap', justifyContent: 'center', gap: SPACE.s, marginTop: SPACE.s },
      helpButton: {
        ...row,
        gap: SPACE.s,
        height: 40,
        paddingHorizontal: SPACE.l,
        borderRadius: RADIUS.round,
        borderWidth: 1,
        borderColor: dark ? COLORS.gray14 : COLORS.gray15,
      },
      headPhoneIcon: { width: 18, height: 18 },
      helpText: { fontFamily: FONTS.fontMedium, fontSize: getFontSize(14), color: theme.title },
      inviteButton: { height: 40 },
      inviteText: { paddingHorizontal: SPACE.l, fontFamily: FONTS.fontMedium },
      headerSeparator: {
        height: 1,
        marginTop: 28,
        borderTopWidth: 1,
        borderTopColor: dark ? COLORS.black1 : COLORS.listBackGroundColor,
      },

      // In a low window a row still has room for a finger.
      profileTouchable: {
        ...row,
        minHeight: Math.max(44, Math.min(height / 15, 64)),
        paddingVertical: SPACE.xs,
        paddingHorizontal: small ? SPACE.l : 22,
      },
      begins: { marginTop: SPACE.xl },
      words: { ...row, flex: 1, gap: small ? SPACE.m : SPACE.l },
      customIcon: getIconSize(25),
      backgroundSelectedIcon: { ...getIconSize(25), borderRadius: 50, overflow: 'hidden' },
      profileTitle: { flex: 1, fontFamily: FONTS.fontRegular, fontSize: getFontSize(small ? 15 : 16), color: ink },
      note: { ...words.note, fontSize: getFontSize(14), marginEnd: SPACE.s },
      arrow: { width: 20, height: 20 },
      buyStarsBarStyle: { height: 34 },
      starText: {
        paddingEnd: small ? SPACE.s : SPACE.m,
        paddingStart: small ? SPACE.xs : SPACE.s,
        fontFamily: FONTS.fontMedium,
        ...(small && { fontSize: getFontSize(12) }),
      },
      star: { width: 18, height: 18, marginStart: small ? SPACE.s : SPACE.m },
      versionText: {
        paddingVertical: SPACE.edge,
        textAlign: 'center',
        fontFamily: FONTS.fontRegular,
        fontSize: getFontSize(11),
        color: dark ? COLORS.backgroundWhite : COLORS.settingSubTitleColor,
      },

      followListcontainer: { height: Math.max(height - 300, height * 0.6), borderRadius: 10 },
      followRows: { paddingHorizontal: SPACE.edge, paddingBottom: SPACE.edge },
    };
  },
  {
    // Only what differs is named: the version goes from 11 to 16 and a row's title from 16 to 22,
    // both before getFontSize has its say.
    tablet: () => ({ versionText: { fontSize: getFontSize(16) }, profileTitle: { fontSize: getFontSize(22) } }),
    // The title is asked for at 18 here, less than the 22 above, and the version is not mentioned.
    largeTablet: () => ({ profileTitle: { fontSize: getFontSize(18) } }),
  },
);

/** The page on which people change their own record. */
export const EditProfile = sheet(({ words }) => ({
  note: { ...words.text, paddingBottom: SPACE.l },
  picture: { alignItems: 'center', paddingTop: SPACE.s, paddingBottom: SPACE.xl },
  fields: { gap: SPACE.l },
  mark: { width: 22, height: 22, marginEnd: SPACE.m },
  shown: { pointerEvents: 'none' },
}));
