/*
 * Draws the top row of a sheet: a second-level heading and a button that runs `onClose`. It keeps
 * no state, so closing the sheet is up to the caller. The picture has an empty label because the
 * button around it already carries the translated word for screen readers.
 */
import { Image } from 'expo-image';
import { Text, View } from 'react-native';

import { Touch } from '../../components/buttons/Touch.tsx';
import { useStrings } from '../../i18n/index.ts';
import { useStyle, useTheme } from '../../theme/index.ts';
import { IMAGES } from '../../theme/images.ts';
import { Overlay } from '../../theme/sheets/Overlay.ts';

/** The title of a sheet, and the way out of it. */
export function SheetTop({ title, onClose }: { title: string; onClose: () => unknown }) {
  const styles = useStyle(Overlay);
  const { darkMode } = useTheme();
  const { close } = useStrings();
  return (
    <View style={[styles.head, { marginTop: 12 }]}>
      <Text role="heading" aria-level={2} style={styles.heading}>
        {title}
      </Text>
      <Touch aria-label={close} onPress={onClose} style={styles.close}>
        <Image source={darkMode ? IMAGES.close_white : IMAGES.close} accessibilityLabel="" style={{ width: 22, height: 22 }} />
      </Touch>
    </View>
  );
}
