import { COLORS } from '../../theme/colors.ts';
import { FONTS } from '../../theme/fonts';
import { centred, RADIUS } from '../../theme/layout.ts';
import { sheet } from '../../theme/sheet.ts';
import { getFontSize } from '../../theme/sizes.ts';

/** The primary button, and what invites friends. */
export const Botton = sheet(
  ({ dark, tablet, wide, theme }) => {
    const label = (size: number, color: string) =>
      ({ color, fontSize: getFontSize(size), fontFamily: FONTS.fontMedium }) as const;
    const gift = tablet ? 45 : 30;
    return {
      container: {
        ...centred,
        // Long words, and the large letters of a phone, take more.
        minHeight: 50,
        paddingVertical: 6,
        width: '85%',
        // On a phone, one that fills the page ends where the fields do.
        maxWidth: wide ? 360 : 400,
        borderRadius: RADIUS.round,
        marginTop: 10,
      },
      disabled: dark ? { backgroundColor: theme.accent, opacity: 0.3 } : { opacity: 0.5 },
      text: { ...label(18, COLORS.whiteColor), textAlign: 'center' },
      inviteContainer: { ...centred, borderRadius: 16, backgroundColor: COLORS.inviteCapsuleColor },
      inviteText: { ...label(14, COLORS.whiteColor), marginHorizontal: 19, marginVertical: 8 },
      inviteLabelContainer: { alignItems: 'center' },
      inviteLabelText: { ...label(14, dark ? '#9884E5' : COLORS.inviteCapsuleColor), marginHorizontal: 15 },
      gift_icon: { width: gift, height: gift },
      labelText: label(13, COLORS.white),
      invitePill: {
        ...centred,
        minHeight: 44,
        maxWidth: '42%',
        paddingHorizontal: 14,
        borderWidth: 1,
        borderColor: COLORS.white,
        borderRadius: 30,
        // The stars of the card behind it don't show between its letters.
        backgroundColor: '#283173',
      },
      closeButton: { ...centred, width: 44, height: 44 },
      inviteFriendContainer: {
        backgroundColor: dark ? COLORS.darkModeSecBgColor : '#EAF5FB',
        padding: 12,
        marginTop: 10,
        borderRadius: 8,
        flexDirection: 'row',
      },
      inviteFriendTextContainer: { flexDirection: 'row', justifyContent: 'space-between', marginHorizontal: 10 },
      homelabelIpadText: label(12, dark ? COLORS.backgroundWhite : COLORS.titleColor),
    };
  },
  {
    tablet: () => ({
      inviteContainer: { borderRadius: 25 },
      inviteFriendTextContainer: { flex: 1 },
      homelabelIpadText: { fontSize: getFontSize(15) },
    }),
    largeTablet: () => ({
      inviteContainer: { borderRadius: 25 },
      inviteLabelText: { fontSize: getFontSize(12) },
      gift_icon: { width: 30, height: 30 },
    }),
  },
);
