import { useRef, useState } from 'react';
import type { GestureResponderEvent } from 'react-native';

/** Browsers say by which kind of event a touch began. A mouse selects text instead of pulling. */
const byMouse = ({ nativeEvent }: GestureResponderEvent) => (nativeEvent as { type?: string }).type === 'mousedown';

/** Follows a finger downwards. Let go beyond `limit`, it calls `onFar`; before it, everything springs back. */
export function usePull(limit: number, onFar?: () => void) {
  const start = useRef(0);
  const [pull, setPull] = useState(0);
  const [pulling, setPulling] = useState(false);
  const distance = ({ nativeEvent }: GestureResponderEvent) => Math.max(0, nativeEvent.pageY - start.current);
  const release = () => {
    setPulling(false);
    setPull(0);
  };
  return {
    pull,
    pulling,
    grip: {
      onStartShouldSetResponder: (event: GestureResponderEvent) => !byMouse(event),
      onResponderGrant: ({ nativeEvent }: GestureResponderEvent) => {
        start.current = nativeEvent.pageY;
      },
      onResponderMove: (event: GestureResponderEvent) => {
        setPulling(true);
        setPull(distance(event));
      },
      onResponderRelease: (event: GestureResponderEvent) => {
        release();
        if (distance(event) > limit) onFar?.();
      },
      onResponderTerminate: release,
    },
  };
}
