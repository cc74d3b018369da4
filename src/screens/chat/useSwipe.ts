import { useRef, useState } from 'react';
import { Animated, type GestureResponderEvent, type ViewProps } from 'react-native';

import { useRightToLeft } from '../../i18n/index.ts';
import { useFrame } from '../../theme/sizes.ts';

/** From here on a finger pulls sideways; before it only trembles, or scrolls. */
const TREMBLE = 12;

/** Follows a finger that pulls a message aside. Let go beyond a tenth of the window, it calls `onFar`; it springs back in any case. */
export function useSwipe(onFar: (() => void) | undefined): { place: Animated.Value; grip: ViewProps } {
  const [place] = useState(() => new Animated.Value(0));
  const start = useRef({ x: 0, y: 0 });
  const { width } = useFrame();
  const way = useRightToLeft() ? -1 : 1;
  const moved = ({ nativeEvent }: GestureResponderEvent) => ({
    x: (nativeEvent.pageX - start.current.x) * way,
    y: Math.abs(nativeEvent.pageY - start.current.y),
  });
  const back = () => Animated.spring(place, { toValue: 0, useNativeDriver: true }).start();
  if (!onFar) return { place, grip: {} };
  return {
    place,
    grip: {
      onStartShouldSetResponderCapture: ({ nativeEvent }) => {
        start.current = { x: nativeEvent.pageX, y: nativeEvent.pageY };
        return false;
      },
      onMoveShouldSetResponder: (event) => {
        // A mouse selects text instead.
        const { type } = event.nativeEvent as { type?: string };
        const { x, y } = moved(event);
        return type !== 'mousemove' && x > TREMBLE && x > 2 * y;
      },
      onResponderMove: (event) => place.setValue(Math.max(0, moved(event).x) * way),
      onResponderRelease: (event) => {
        if (moved(event).x > width / 10) onFar();
        back();
      },
      onResponderTerminate: back,
      // The browser scrolls up and down, and leaves the rest to us.
      style: { touchAction: 'pan-y' } as ViewProps['style'],
    },
  };
}
