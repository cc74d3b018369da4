/*
 * Draws a cover in layers: the picture if there is one, a translucent strip along the starting
 * edge, then the children on top. The caller's `style` comes after the book's own and gives the
 * size that the picture fills.
 */
import { Image } from 'expo-image';
import type { ReactNode } from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';

import { RADIUS, sheet, useStyle } from '../../theme/index.ts';

interface Props {
  /**
   * Null, undefined or an empty string leaves the theme's book colour as the cover.
   */
  picture: string | null | undefined;
  /** Its size. */
  style?: StyleProp<ViewStyle>;
  /** What lies on the cover. */
  children?: ReactNode;
}

/** A cover bound like a small book: a fold along its spine, and rounder corners outside. */
export function Bound({ picture, style, children }: Props) {
  const styles = useStyle(looks);
  return (
    <View style={[styles.book, style]}>
      {picture ? (
        <Image source={picture} accessibilityLabel="" contentFit="cover" transition={150} style={styles.picture} />
      ) : null}
      <View style={styles.spine} />
      {children}
    </View>
  );
}

/**
 * Start and end stand in place of left and right, so the spine changes sides in right-to-left
 * layouts. Without `overflow`, the picture would stick out of the rounded corners.
 */
const looks = sheet(({ theme, shadow }) => ({
  book: {
    ...shadow,
    overflow: 'hidden',
    backgroundColor: theme.book,
    borderTopStartRadius: RADIUS.spine,
    borderBottomStartRadius: RADIUS.spine,
    borderTopEndRadius: RADIUS.book,
    borderBottomEndRadius: RADIUS.book,
  },
  picture: { width: '100%', height: '100%' },
  spine: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    start: 0,
    width: 8,
    borderEndWidth: 1.5,
    borderColor: 'rgba(255, 255, 255, 0.35)',
    backgroundColor: 'rgba(0, 0, 0, 0.14)',
  },
}));
