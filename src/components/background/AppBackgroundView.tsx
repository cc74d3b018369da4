import { Image } from 'expo-image';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { useTheme } from '../../theme/index.ts';
import { OnPicture, Tint, useAppBackgroundColor } from './useAppBackgroundColor.ts';

/** Draws a page over the background that the person has chosen. A veil keeps words readable on any picture. */
export function AppBackgroundView({ children }: { children: ReactNode }) {
  const { page, darkMode } = useTheme();
  const { color, tint, picture, blur } = useAppBackgroundColor();
  return (
    <Tint value={tint}>
      <View style={[styles.whole, { backgroundColor: color ?? page }]}>
        {picture && (
          <View style={[StyleSheet.absoluteFill, styles.still]}>
            <Image
              source={picture}
              blurRadius={blur}
              contentFit="cover"
              accessibilityLabel=""
              // The edges of a blurred picture fade; they lie outside.
              style={[StyleSheet.absoluteFill, blur > 0 && { margin: -2 * blur }]}
            />
            <View style={[StyleSheet.absoluteFill, { backgroundColor: page, opacity: darkMode ? 0.55 : 0.46 }]} />
          </View>
        )}
        <OnPicture value={picture !== undefined}>{children}</OnPicture>
      </View>
    </Tint>
  );
}

const styles = StyleSheet.create({ whole: { flex: 1 }, still: { overflow: 'hidden', pointerEvents: 'none' } });
