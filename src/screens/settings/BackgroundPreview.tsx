import { Image } from 'expo-image';
import { View } from 'react-native';

import { useAppBackgroundColor } from '../../components/background/useAppBackgroundColor.ts';
import { COLORS, useStyle, useTheme } from '../../theme/index.ts';
import { SettingScreen } from './settingsStyles.ts';

/** The chosen background in the size of an icon. A plain page has an edge, so that it can be seen. */
export function BackgroundPreview() {
  const styles = useStyle(SettingScreen);
  const { page, darkMode } = useTheme();
  const { color, picture } = useAppBackgroundColor('small');
  const isPlain = !picture && (!color || color.toLowerCase() === page.toLowerCase());
  const edge = { borderWidth: 1, borderColor: darkMode ? COLORS.white : COLORS.gray14 };
  return (
    <View style={[styles.backgroundSelectedIcon, { backgroundColor: color ?? page }, isPlain && edge]}>
      {picture && <Image source={picture} contentFit="cover" accessibilityLabel="" style={styles.customIcon} />}
    </View>
  );
}
