import { Image } from 'expo-image';
import { Text } from 'react-native';

import { useStrings } from '../../i18n/index.ts';
import { mainReducer, useMain } from '../../state/main.ts';
import { IMAGES } from '../../theme/images.ts';
import { useStyle } from '../../theme/index.ts';
import MainButton from '../buttons/MainButton.tsx';
import { Sheet } from '../sheets/Sheet.tsx';
import { Notices } from './noticeStyles.ts';

/**
 * Says that something can't be done offline. Screens raise it with `SET_MANUAL_NET_STATE` in place of what they would
 * do.
 */
export function NoInternetModal() {
  const styles = useStyle(Notices);
  const texts = useStrings();
  const visible = useMain(({ manualNetState }) => !manualNetState);
  const close = () => mainReducer({ type: 'SET_MANUAL_NET_STATE', payload: true });
  return (
    <Sheet
      scrolls
      visible={visible}
      role="alertdialog"
      label={texts.NoInternetConnection}
      onBack={close}
      style={styles.sheet}
    >
      <Image source={IMAGES.noInternetIcon} accessibilityLabel="" contentFit="contain" style={styles.drawing} />
      <Text role="heading" aria-level={2} style={styles.title}>
        {texts.NoInternetConnection}
      </Text>
      <Text style={styles.text}>{texts.NoInternetSubtitle}</Text>
      <MainButton
        title={texts.ok}
        onPress={close}
        backgroundColor="transparent"
        style={styles.ok}
        textStyle={styles.okText}
      />
    </Sheet>
  );
}
