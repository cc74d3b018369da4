import { Image } from 'expo-image';
import { useEffect, useState } from 'react';
import { Text, View } from 'react-native';

import { Touch } from '../../components/buttons/Touch.tsx';
import { biometrics, type Biometrics } from '../../device/biometric';
import type { Picture } from '../../device/picture.ts';
import { useStrings } from '../../i18n/index.ts';
import { IMAGES } from '../../theme/images.ts';
import { useStyle } from '../../theme/index.ts';
import { LoginScreen } from './authStyles.ts';
import { deviceKeyTitle } from './deviceKey.ts';
import { enterWithDevice } from './entering.ts';
import { explain } from './explain.ts';

interface Props {
  onPress: () => unknown;
  source: Picture;
  title: string;
}

export function BiometricsLoginBtn({ onPress, source, title }: Props) {
  const styles = useStyle(LoginScreen);
  return (
    <Touch onPress={onPress} style={styles.deviceKey}>
      <View style={styles.badge}>
        <Image source={source} accessibilityLabel="" style={styles.badgeIcon} />
      </View>
      <Text style={styles.linkText}>{title}</Text>
    </Touch>
  );
}

/** Signs in with the key that this device keeps behind a face or finger, where it can know either. */
export function DeviceKeyButton() {
  const texts = useStrings();
  const [method, setMethod] = useState<Biometrics['method']>();
  useEffect(() => {
    biometrics().then(
      (able) => setMethod(able?.method),
      (error: unknown) => console.warn('The device does not say how it knows its owner.', error),
    );
  }, []);
  const enter = async () => {
    const refused = await enterWithDevice();
    if (refused) await explain(refused, { doing: 'device' });
  };
  return (
    method && (
      <BiometricsLoginBtn
        onPress={enter}
        source={method === 'FaceID' ? IMAGES.faceid_auth : IMAGES.fingerprint_auth}
        title={texts[deviceKeyTitle(method)]}
      />
    )
  );
}
