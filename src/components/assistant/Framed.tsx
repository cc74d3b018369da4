/*
 * Lays its children on a plain surface over a gradient from bottom left to top right, which shows
 * as a thin edge around them. A caller's `style` goes to the inner surface, so it can't change the
 * edge.
 */
import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';

import { useStyle, useTheme } from '../../theme/index.ts';
import { Assistant, frameColours } from './assistantStyles.ts';

/** The tinted frame that tells the assistant's words from those that somebody wrote. */
export function Framed({ style, children }: { style?: StyleProp<ViewStyle>; children: ReactNode }) {
  const styles = useStyle(Assistant);
  const { darkMode } = useTheme();
  return (
    <LinearGradient colors={frameColours(darkMode)} start={{ x: 0, y: 1 }} end={{ x: 1, y: 0 }} style={styles.frame}>
      <View style={[styles.paper, style]}>{children}</View>
    </LinearGradient>
  );
}
