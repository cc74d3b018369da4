import { View } from 'react-native';

import { useStrings } from '../../i18n/index.ts';
import { COLORS, useTheme } from '../../theme/index.ts';
import { Touch } from '../buttons/Touch.tsx';

/** The bar at the top of a sheet. A finger pulls it; whoever can't pull presses it. */
export function Handle({ color, onPress }: { color?: string; onPress?: () => void }) {
  const { close } = useStrings();
  const { darkMode } = useTheme();
  const usual = darkMode ? COLORS.gray8 : COLORS.gray3;
  return (
    <Touch aria-label={close} onPress={onPress} hitSlop={12} style={{ alignSelf: 'center', padding: 10 }}>
      <View style={{ width: 40, height: 5, borderRadius: 3, backgroundColor: color ?? usual }} />
    </Touch>
  );
}
