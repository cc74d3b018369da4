/*
 * Shows the ways to sign in or sign up, and waits with them until the sign-in configuration is
 * known. The buttons for email lead to the sign-up or the sign-in page, and the route's wants
 * parameter decides which of the two is emphasised.
 */
import { ScrollView, View } from 'react-native';

import { useInsets } from '../../components/sheets/insets';
import { Version } from '../../components/text/Version.tsx';
import { useStrings } from '../../i18n/index.ts';
import { goTo, useParams } from '../../navigation/navigation.ts';
import { useConfig } from '../../state/config.ts';
import { IMAGES } from '../../theme/images.ts';
import { useStyle } from '../../theme/index.ts';
import { LoginScreen } from './authStyles.ts';
import { Divider, NarevoButton, SignUpTermsNote } from './buttons.tsx';
import { BesideScene, Greeting } from './Scene.tsx';
import { SocialButtons } from './SocialButtons.tsx';

/** The door of the app for everybody who is not signed in. */
export default function PreAuthScreen() {
  const texts = useStrings();
  const styles = useStyle(LoginScreen);
  // With wants set to 'login' the sign-in button is the main one; with another value or none it is
  // the sign-up button. Just one of them stands out in either case.
  const comesBack = useParams('PreAuthScreen').wants === 'login';
  // Becomes padding, which keeps the content clear of the screen's upper and lower edges.
  const { top, bottom } = useInsets();
  // Null means not known yet, and an empty container fills the screen meanwhile. The return below
  // has to stay after the hooks, because React needs the same hooks at each render.
  const isKnown = useConfig(({ signIn }) => signIn !== null);
  // Buttons that come or go would move all others.
  if (!isKnown) return <View style={styles.mainContainer} />;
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
              main={!comesBack}
              onPress={() => goTo('SignupScreen')}
            />
            <Divider />
            <NarevoButton
              testID="loginWithEmail"
              title={texts.loginWithEmail}
              logo={IMAGES.mailIconAuth}
              main={comesBack}
              onPress={() => goTo('LoginScreen')}
            />
          </View>
          <View style={styles.footer}>
            <SignUpTermsNote title={texts.signinTermsNote} />
            <Version style={styles.small} />
          </View>
        </ScrollView>
      </BesideScene>
    </View>
  );
}
