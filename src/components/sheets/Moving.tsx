import { useEffect, useState } from 'react';
import { AccessibilityInfo, Animated, Easing, type ViewProps } from 'react-native';

/** Where something stands: how far below and right of its place, and how visible it is. */
export interface Place {
  down?: number;
  across?: number;
  opacity?: number;
}

export interface MovingProps extends ViewProps {
  from: Place;
  to: Place;
  /** Milliseconds from one place to the next; 0 follows a finger. */
  time: number;
}

let still = false;
void AccessibilityInfo.isReduceMotionEnabled().then((reduced) => (still = reduced));
AccessibilityInfo.addEventListener('reduceMotionChanged', (reduced) => (still = reduced));

/** Appears at `from` and glides to `to`, now and whenever `to` changes. */
export function Moving({ from, to, time, style, ...props }: MovingProps) {
  const [down] = useState(() => new Animated.Value(from.down ?? 0));
  const [across] = useState(() => new Animated.Value(from.across ?? 0));
  const [opacity] = useState(() => new Animated.Value(from.opacity ?? 1));
  const target = { down: to.down ?? 0, across: to.across ?? 0, opacity: to.opacity ?? 1 };

  useEffect(() => {
    const glide = (value: Animated.Value, toValue: number) =>
      Animated.timing(value, {
        toValue,
        duration: still ? 0 : time,
        easing: Easing.bezier(0.2, 0.8, 0.3, 1),
        useNativeDriver: true,
      });
    const moves = Animated.parallel([
      glide(down, target.down),
      glide(across, target.across),
      glide(opacity, target.opacity),
    ]);
    moves.start();
    return () => moves.stop();
  }, [down, across, opacity, target.down, target.across, target.opacity, time]);

  return (
    <Animated.View {...props} style={[style, { opacity, transform: [{ translateX: across }, { translateY: down }] }]} />
  );
}
