/*
 * Draws a pressable label that turns to the primary colour while it is active. It keeps no state:
 * whoever draws it passes active and reacts to onPress.
 */
import { Text } from 'react-native';

import { Touch } from '../../components/buttons/Touch.tsx';
import { COLORS, FONTS, sheet, useStyle } from '../../theme/index.ts';

/** A choice in the bars of the gallery. */
export function Tab({ title, active, onPress }: { title: string; active?: boolean; onPress: () => unknown }) {
  // Without active, aria-pressed stays undefined, so a tab that merely scrolls the page is not
  // given a pressed state.
  const styles = useStyle(looks);
  return (
    <Touch aria-pressed={active} onPress={onPress} style={[styles.tab, active && styles.active]}>
      <Text style={[styles.label, active && { color: COLORS.white }]}>{title}</Text>
    </Touch>
  );
}

const looks = sheet(({ dark }) => ({
  tab: {
    minHeight: 44,
    paddingHorizontal: 12,
    justifyContent: 'center',
    borderRadius: 10,
  },
  active: { backgroundColor: COLORS.primaryColor },
  label: { color: dark ? COLORS.white : COLORS.darkGreyTextColor, fontFamily: FONTS.fontMedium, fontSize: 14 },
}));
