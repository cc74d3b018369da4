import { Platform } from 'react-native';
import { COLORS } from '../colors.ts';
import { FONTS } from '../fonts';
import { sheet } from '../sheet.ts';
import { getFontSize } from '../sizes.ts';
import { accountForm } from './SignupScreen.ts';

export const LoginScreen = sheet((look) => ({
  ...accountForm(look),
  keyboardViewContainer: { flex: 1 },
  container: {},
  renderTextLeftAcessoryView: {
    flexDirection: 'row',
    borderWidth: 0,
    marginBottom: Platform.OS === 'ios' ? 0 : look.height / 190,
  },
  forgotText: {
    textAlign: 'center',
    fontFamily: FONTS.fontRegular,
    fontSize: getFontSize(look.tablet ? 16 : 15),
    color: look.dark ? COLORS.gray5 : COLORS.inputHintColor,
  },
}));

/** Where the second factor's code is typed. */
export const MFAScreen = sheet(({ width, height, theme, dark, tablet }) => {
  const page = { flex: 1, backgroundColor: dark ? COLORS.black : COLORS.white };
  const ink = dark ? COLORS.white : COLORS.black;
  const resend = { fontSize: getFontSize(18), fontFamily: FONTS.fontRegular };
  return {
    mainContainer: page,
    container: page,
    keyboardViewContainer: { flex: 1 },
    headerContainer: {
      flexDirection: 'row',
      justifyContent: 'space-between',
      paddingHorizontal: tablet ? 60 : 10,
      marginTop: tablet ? height * 0.04 : 20,
    },
    titleStyle: { fontSize: getFontSize(22), fontFamily: FONTS.fontBold, color: theme.accent },
    contentContainer: { marginHorizontal: tablet ? 60 : 20, marginTop: 20 },
    tabContentContainer: {
      width: width * 0.65,
      alignSelf: 'center',
      borderWidth: 1,
      borderColor: COLORS.gray12,
      borderRadius: 10,
      paddingTop: height * 0.02,
      paddingBottom: height * 0.03,
      alignItems: 'center',
    },
    underlineStyleBase: {
      ...(tablet ? { width: 70, height: 75 } : { width: 45, height: 45 }),
      borderWidth: 1,
      borderColor: dark ? COLORS.white : 'rgba(0,0,0,0.5)',
      fontFamily: FONTS.fontMedium,
      color: ink,
    },
    underlineStyleHighLighted: { borderColor: ink },
    tabSignInButton: {
      ...(tablet ? { width: 378, height: 70 } : { width: 260, height: 48 }),
      marginVertical: 40,
      alignSelf: 'center',
    },
    refreshContainer: { flexDirection: 'row', alignItems: 'center', marginVertical: height * 0.03 },
    resendText: { ...resend, color: ink },
    resendDisabledText: { ...resend, color: dark ? COLORS.gray12 : COLORS.lightGreyColor },
  };
});
