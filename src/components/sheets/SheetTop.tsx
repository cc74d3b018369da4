import { Text, View, type StyleProp, type ViewStyle } from 'react-native';

import { useStrings } from '../../i18n/index.ts';
import { IMAGES } from '../../theme/images.ts';
import { useStyle, useTheme } from '../../theme/index.ts';
import { Overlay } from '../../theme/sheets/Overlay.ts';
import { IconButton } from '../buttons/IconButton.tsx';

interface Props {
  title?: string | undefined;
  onClose: () => unknown;
  /** The title stands at the start instead of in the middle. */
  start?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** The title of a sheet, and the way out of it. */
export function SheetTop({ title, onClose, start = false, style }: Props) {
  const styles = useStyle(Overlay);
  const { darkMode } = useTheme();
  const { close } = useStrings();
  return (
    <View style={[styles.head, style]}>
      {title ? (
        <Text role="heading" aria-level={2} style={[styles.heading, start && styles.headingAtStart]}>
          {title}
        </Text>
      ) : null}
      <IconButton
        icon={darkMode ? IMAGES.close_white : IMAGES.close}
        label={close}
        onPress={onClose}
        style={styles.close}
      />
    </View>
  );
}
