/*
 * Shows a greeting over the current page, with a way to invite others and a way to put it off. The
 * sheet is opened through its ref once mounted, and both buttons close it through the same ref.
 * Its dismissal sets welcomeBanner to false in the story state; Visit renders this popup only
 * while that flag is set, so dismissing also removes the component.
 */
import { Image } from 'expo-image';
import { LinearGradient } from 'expo-linear-gradient';
import { useEffect, useRef } from 'react';
import { Text } from 'react-native';

import { Touch } from '../../components/buttons/Touch.tsx';
import { invite } from '../../components/sharing/invite.ts';
import type { SheetHandle } from '../../components/sheets/Sheet.tsx';
import { SimpleCenterAlignModal } from '../../components/sheets/SimpleCenterAlignModal.tsx';
import { fillText, useStrings } from '../../i18n/index.ts';
import { useMain } from '../../state/main.ts';
import { storyReducer } from '../../state/story.ts';
import { COLORS } from '../../theme/colors.ts';
import { IMAGES } from '../../theme/images.ts';
import { useStyle } from '../../theme/index.ts';
import { WelcomeBonus } from './welcomeBonusStyles.ts';

/** Greets somebody who came by an invitation with their first stars, and tells how to get more. */
export default function WelcomeBonusPopup() {
  const texts = useStrings();
  const styles = useStyle(WelcomeBonus);
  // An account that isn't loaded or has no full name gives an empty string, which goes into both
  // the title and the invitation text.
  const name = useMain(({ awsUser }) => awsUser?.fullName) ?? '';
  const popup = useRef<SheetHandle>(null);
  // The ref is filled only after the first render, so the sheet can't be opened during it. The
  // empty list of dependencies keeps later renders from opening it again.
  useEffect(() => popup.current?.show(), []);
  const close = () => popup.current?.close();
  const title = `${texts.welcomeBonus} ${name}`;
  return (
    <SimpleCenterAlignModal
      ref={popup}
      autoClose
      label={title}
      onRequestClose={close}
      onDismiss={() => storyReducer({ type: 'WELCOME_BANNER', welcomeBanner: false })}
    >
      <LinearGradient
        colors={['#7E65BF', COLORS.primaryColor]}
        start={{ x: 0, y: 0 }}
        end={{ x: 1, y: 0 }}
        style={styles.ground}
      >
        <Image
          source={IMAGES.invite_stars_bg}
          accessibilityLabel=""
          contentFit="cover"
          contentPosition="top"
          style={styles.sky}
        />
        <Image source={IMAGES.five_stars} accessibilityLabel="" contentFit="contain" style={styles.stars} />
        <Text role="heading" aria-level={2} style={styles.title}>
          {title}
        </Text>
        <Text style={styles.text}>{texts.welcomeCongratulations}</Text>
        <Touch
          onPress={async () => {
            // The popup stays until the invitation has been dealt with; if this call throws, close
            // isn't reached.
            await invite(fillText(texts.shareAmazingApp, { _name: name }));
            close();
          }}
          style={styles.invite}
        >
          <Text style={styles.inviteText}>{texts.inviteNow}</Text>
        </Touch>
        <Touch onPress={close} style={styles.later}>
          <Text style={styles.laterText}>{texts.Later}</Text>
        </Touch>
      </LinearGradient>
    </SimpleCenterAlignModal>
  );
}
