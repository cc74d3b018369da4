/*
 * Draws the button that asks for another code and, on servers that keep their codes, a line
 * telling where to read them. Pressing the button sets one flag, which disables it, makes it faint
 * and mounts the Timer. The Timer later passes false to the same setter and so frees the button.
 * The line about the codes depends on the configuration alone and shares no state with the button.
 */
import { Image } from 'expo-image';
import { useState } from 'react';
import { Text, View } from 'react-native';

import { Touch } from '../../components/buttons/Touch.tsx';
import { serverUrl } from '../../device/config.ts';
import { fillText, useStrings } from '../../i18n/index.ts';
import { useConfig } from '../../state/config.ts';
import { IMAGES } from '../../theme/images.ts';
import { useStyle, useTheme } from '../../theme/index.ts';
import { LoginScreen } from './authStyles.ts';
import { Timer } from './Timer.tsx';

/** Has a new code sent, and then waits a minute before it can do so again. */
export function Resend({ onPress }: { onPress: () => unknown }) {
  const styles = useStyle(LoginScreen);
  const { faint } = useTheme();
  const { resendCode } = useStrings();
  const [waiting, setWaiting] = useState(false);
  const resend = () => {
    // The wait begins before the caller's work does, so it also runs its full length when that
    // work is refused.
    setWaiting(true);
    return onPress();
  };
  return (
    <View style={styles.middleRow}>
      <Touch disabled={waiting} onPress={resend} style={[styles.link, { flexDirection: 'row', gap: 8 }]}>
        <Image
          source={IMAGES.aiCircleArrow}
          tintColor={waiting ? faint : undefined}
          accessibilityLabel=""
          style={styles.badgeIcon}
        />
        <Text style={waiting ? styles.resendDisabledText : styles.linkText}>{resendCode}</Text>
      </Touch>
      {waiting && <Timer setVisible={setWaiting} />}
    </View>
  );
}

/** On a server at home no mail brings the code, and nobody would know where to look. */
export function WhereCodesAre() {
  const styles = useStyle(LoginScreen);
  const { codesStay } = useStrings();
  const stay = useConfig(({ configApi }) => configApi?.codesStay === true);
  if (!stay) return null;
  const { port } = new URL(serverUrl());
  // An address without a port gives an empty `port`, and then the colon is dropped as well: 3000
  // yields `localhost:3000`, no port yields plain `localhost`.
  const page = `http://localhost${port && `:${port}`}/dev/outbox`;
  return <Text style={styles.faint}>{fillText(codesStay, { '{page}': page })}</Text>;
}
