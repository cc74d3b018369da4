import { LinearGradient } from 'expo-linear-gradient';
import { useEffect, useState } from 'react';
import { Animated, type DimensionValue } from 'react-native';

import { useStyle, useTheme } from '../../theme/index.ts';
import { Skeleton, skeletonColors } from './skeletonStyles.ts';

/** The light over a skeleton. The system moves it, so it goes on while the app is busy with what is being loaded. */
export function Shimmer({ width }: { width: DimensionValue | undefined }) {
  const { fullHeightWidth } = useStyle(Skeleton);
  const { darkMode } = useTheme();
  const [way] = useState(() => (typeof width === 'number' ? width : 500));
  const [place] = useState(() => new Animated.Value(-way));

  useEffect(() => {
    const wander = Animated.loop(Animated.timing(place, { toValue: way, duration: 1500, useNativeDriver: true }));
    wander.start();
    return () => wander.stop();
  }, [place, way]);

  return (
    <Animated.View style={[fullHeightWidth, { transform: [{ translateX: place }] }]}>
      <LinearGradient
        colors={skeletonColors(darkMode)}
        start={{ x: 0, y: 0 }}
        end={{ x: 1, y: 0 }}
        style={fullHeightWidth}
      />
    </Animated.View>
  );
}
