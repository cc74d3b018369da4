import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { useStyle } from '../../theme/index.ts';
import { Shimmer } from './Shimmer';
import { Skeleton as looks } from './skeletonStyles.ts';

/** A grey block in the place of what is still loading, with a light that wanders over it. */
export function Skeleton({ style }: { style: StyleProp<ViewStyle> }) {
  const { skeletonContainer } = useStyle(looks);
  return (
    <View aria-hidden style={[skeletonContainer, style]}>
      <Shimmer width={StyleSheet.flatten(style)?.width} />
    </View>
  );
}
