/*
 * Draws the controls that ask for an invitation: two buttons whose title the caller gives, and two
 * banners that take their words from the app's strings. They share the `Botton` styles and use
 * `Touch` for presses. None of them sends anything itself; the press goes to the caller's handler.
 */
import { Image } from 'expo-image';
import { Text, View } from 'react-native';

import { isTablet } from '../../device/kind';
import { useStrings } from '../../i18n/index.ts';
import { IMAGES } from '../../theme/images.ts';
import { useSizes, useStyle, useTheme } from '../../theme/index.ts';
import { Botton } from './buttonStyles.ts';
import type { ButtonProps } from './MainButton.tsx';
import { Touch } from './Touch.tsx';

/** The small purple button that sends an invitation. */
export function InviteCapsule({ title, onPress, style, textStyle }: ButtonProps) {
  // The outer view centres the capsule, which would otherwise be stretched across its parent. A
  // radius of 22 is half the least height of 44, so the ends are fully round at that height.
  const styles = useStyle(Botton);
  return (
    <View style={{ alignItems: 'center' }}>
      <Touch onPress={onPress} style={[styles.inviteContainer, { minHeight: 44, borderRadius: 22 }, style]}>
        <Text style={[styles.inviteText, textStyle]}>{title}</Text>
      </Touch>
    </View>
  );
}

/** The same without its capsule. */
export function InviteLabelButton({ title, onPress, style }: Omit<ButtonProps, 'textStyle'>) {
  // No wrapper centres this one, so its place is up to the parent and `style`, which comes last
  // and can override the defaults.
  const styles = useStyle(Botton);
  return (
    <Touch onPress={onPress} style={[styles.inviteLabelContainer, { minHeight: 44, justifyContent: 'center' }, style]}>
      <Text style={styles.inviteLabelText}>{title}</Text>
    </Touch>
  );
}

/** What an invitation earns, for purple ground. `onInvite` opens the sheet that sends one. */
export function GreyLabel({ onInvite }: { onInvite: () => unknown }) {
  // The text takes the room that is left but asks for at least 150, so in a narrow row the pill
  // wraps onto a line of its own.
  const styles = useStyle(Botton);
  const { getFontSize } = useSizes();
  const { signupInvite, sharePrivateTitle } = useStrings();
  const fontSize = getFontSize(isTablet() ? 20 : 13);
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12 }}>
      <Image source={IMAGES.gift_icon} accessibilityLabel="" contentFit="contain" style={styles.gift_icon} />
      <Text style={[styles.labelText, { flex: 1, minWidth: 150, fontSize }]}>{signupInvite}</Text>
      <Touch onPress={onInvite} style={styles.invitePill}>
        <Text style={[styles.labelText, { fontSize: getFontSize(isTablet() ? 16 : 12), textAlign: 'center' }]}>
          {sharePrivateTitle}
        </Text>
      </Touch>
    </View>
  );
}

/** The same for the home screen. With `onPress` it can be closed. */
export function HomeGreyLabel({ onInvite, onPress }: { onInvite: () => unknown; onPress?: () => unknown }) {
  // The words and the cross are separate touch areas side by side, so closing doesn't also call
  // `onInvite`. The cross has no text, hence its label.
  const styles = useStyle(Botton);
  const { darkMode } = useTheme();
  const { labelTitleHome, close } = useStrings();
  const { getIconSize } = useSizes();
  return (
    <View style={[styles.inviteFriendContainer, { alignItems: 'center' }]}>
      <Touch onPress={onInvite} style={{ flex: 1, minHeight: 44, justifyContent: 'center', marginHorizontal: 10 }}>
        <Text style={styles.homelabelIpadText}>{labelTitleHome}</Text>
      </Touch>
      {onPress && (
        <Touch aria-label={close} onPress={onPress} style={styles.closeButton}>
          <Image source={darkMode ? IMAGES.close_white : IMAGES.close} accessibilityLabel="" style={getIconSize(22)} />
        </Touch>
      )}
    </View>
  );
}
