/*
 * Explains notifications on a full screen and offers two ways on, both of which end at Welcome.
 * The main button first waits for allowMessages, whereas the lower one skips the request
 * altogether.
 */
import { useNavigation } from '@react-navigation/native';
import { Image } from 'expo-image';
import { Text, View } from 'react-native';

import MainButton from '../../components/buttons/MainButton.tsx';
import { Touch } from '../../components/buttons/Touch.tsx';
import { allowMessages } from '../../device/push';
import { useStrings } from '../../i18n/index.ts';
import { IMAGES } from '../../theme/images.ts';
import { useStyle } from '../../theme/index.ts';
import { AllowNotification as looks } from './allowNotificationStyles.ts';

/** Tells what notifications are good for before the system asks. */
export default function AllowNotification() {
  const texts = useStrings();
  const styles = useStyle(looks);
  const navigation = useNavigation();
  // The main button calls this in finally, so the visitor moves on whether allowMessages succeeds
  // or fails. Called from then, it would leave them on this screen after a failure.
  const goOn = () => navigation.navigate('Welcome');
  return (
    <View style={[styles.mainContainer, { alignItems: 'center', justifyContent: 'center' }]}>
      <View style={styles.logoContainer}>
        <Image source={IMAGES.notif_icon} accessibilityLabel="" contentFit="contain" style={styles.logo} />
      </View>
      <Text role="heading" aria-level={1} style={styles.title}>
        {texts.notificationTitle}
      </Text>
      <Text style={styles.subTitle}>{texts.notificationAllow}</Text>
      <MainButton title={texts.allow} onPress={() => allowMessages().finally(goOn)} style={{ maxWidth: 420 }} />
      <Touch onPress={goOn} style={{ padding: 16 }}>
        <Text style={[styles.subTitle, { marginBottom: 0 }]}>{texts.otherTime}</Text>
      </Touch>
    </View>
  );
}
