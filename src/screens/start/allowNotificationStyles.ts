import { COLORS } from '../../theme/colors.ts';
import { FONTS } from '../../theme/fonts';
import { sheet } from '../../theme/sheet.ts';
import { getFontSize } from '../../theme/sizes.ts';

/** The page that asks to be allowed to send notifications. */
export const AllowNotification = sheet(({ width, height, theme, dark }) => {
  const page = { flex: 1, backgroundColor: dark ? COLORS.darkModeBgColor : COLORS.whiteColor };
  return {
    safeArea: page,
    mainContainer: page,
    logoContainer: { height: height * 0.35, width, marginTop: 40, alignItems: 'center', justifyContent: 'center' },
    logo: { height: '100%', width: width / 2, resizeMode: 'contain' },
    title: {
      fontSize: getFontSize(24),
      fontFamily: FONTS.fontMedium,
      textAlign: 'center',
      color: dark ? COLORS.backgroundWhite : COLORS.darkGreyTextColor,
      marginTop: height * 0.05,
      marginBottom: 20,
      marginHorizontal: 20,
    },
    subTitle: {
      fontSize: getFontSize(20),
      fontFamily: FONTS.fontRegular,
      textAlign: 'center',
      color: dark ? theme.faint : COLORS.inputHintColor,
      marginBottom: height * 0.1,
      marginHorizontal: 20,
    },
    allowTouchable: {
      height: Math.max(height * 0.05, 44),
      backgroundColor: COLORS.primaryColor,
      borderRadius: 6,
      marginHorizontal: 40,
      alignItems: 'center',
      justifyContent: 'center',
    },
  };
});
