import { ScrollView, View } from 'react-native';

import { useInsets } from '../../components/sheets/insets';
import { useStrings } from '../../i18n/index.ts';
import { goTo } from '../../navigation/navigation.ts';
import { COLORS, useStyle, useTheme } from '../../theme/index.ts';
import { IMAGES } from '../../theme/images.ts';
import { LoginScreen } from '../../theme/sheets/LoginScreen.ts';
import { Divider, NarevoButton, SignUpTermsNote } from './buttons.tsx';
import { BesideScene, Greeting } from './Scene.tsx';
import { SocialButtons } from './SocialButtons.tsx';
import { Version } from './Version.tsx';

/** The door of the app for everybody who is not signed in. */
export default function PreAuthScreen() {
  const texts = useStrings();
  const styles = useStyle(LoginScreen);
  const { darkMode } = useTheme();
  const { top, bottom } = useInsets();
  return (
    <View style={[styles.mainContainer, { paddingTop: top, paddingBottom: bottom }]}>
      <BesideScene scene="door">
        <ScrollView contentContainerStyle={styles.scrollViewContentContainer}>
          <View style={styles.welcome}>
            <Greeting scene="door" />
          </View>
          <View style={styles.choices}>
            <SocialButtons doing="login" />
            <NarevoButton
              testID="signupWithEmail"
              title={texts.signupWithEmail}
              logo={IMAGES.mailIconAuth}
              customStyle={styles.main}
              customTextStyle={{ color: COLORS.white }}
              onPress={() => goTo('SignupScreen')}
            />
            <Divider />
            <NarevoButton
              testID="loginWithEmail"
              title={texts.loginWithEmail}
              logo={IMAGES.mailIconAuth}
              logoColor={darkMode ? COLORS.white : COLORS.black}
              onPress={() => goTo('LoginScreen')}
            />
          </View>
          <View style={styles.footer}>
            <SignUpTermsNote title={texts.signinTermsNote} />
            <Version />
          </View>
        </ScrollView>
      </BesideScene>
    </View>
  );
}
