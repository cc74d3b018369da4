import { Platform } from 'react-native';
import { COLORS } from '../colors.ts';
import { sheet, type Look } from '../sheet.ts';

/** What the forms for signing in and signing up have in common. */
export function accountForm({ width, height, dark, tablet, landscape }: Look) {
  const field = { maxWidth: '100%', alignSelf: 'center', borderBottomColor: COLORS.darkGreyColor } as const;
  return {
    mainContainer: { flex: 1, backgroundColor: dark ? COLORS.black : COLORS.white },
    scrollViewContentContainer: { flexGrow: 1, alignItems: 'center', paddingTop: height * 0.09 },
    contentContainer: { width: '85%', alignSelf: 'center' },
    tabContentContainer: {
      width: width * 0.65,
      alignSelf: 'center',
      borderRadius: 10,
      borderColor: COLORS.gray12,
      paddingTop: height * (landscape ? 0.03 : 0.05),
      paddingBottom: height * 0.03,
    },
    textContainerStyle: { ...field, width: 330 },
    textTabletContainerStyle: { ...field, width: width / 2.457 },
    tabSignInButton: {
      // A low window still leaves a button that a finger can hit.
      ...(tablet ? { width: width / 2.457, height: Math.max(height / 22.76, 44) } : { width: 330, height: 50 }),
      maxWidth: '100%',
      marginTop: 20,
      marginBottom: 10,
      alignSelf: 'center',
    },
  } as const;
}

export const SignupScreen = sheet((look) => {
  const form = accountForm(look);
  return {
    ...form,
    container: { flex: 1 },
    contentContainer: { ...form.contentContainer, marginTop: 50 },
    renderTextLeftAcessoryView: {
      flexDirection: 'row',
      alignItems: 'flex-end',
      justifyContent: 'flex-end',
      borderWidth: 0,
      marginBottom: Platform.OS === 'ios' ? look.height / 190 : look.height * 0.004,
    },
  };
});
