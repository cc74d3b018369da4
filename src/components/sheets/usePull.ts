import { useRef, useState } from 'react';
import type { GestureResponderEvent } from 'react-native';

/** From here on a finger moves something; before it only trembles. */
const TREMBLE = 6;

/** Browsers say by which kind of event a touch began. A mouse selects text instead of pulling. */
const byMouse = ({ nativeEvent }: GestureResponderEvent) => (nativeEvent as { type?: string }).type === 'mousedown';

/** Whoever pulls down what they have scrolled wants to see its beginning. Phones find out by themselves. */
function isScrolled({ target }: GestureResponderEvent): boolean {
  let node = target as unknown as Element | null;
  while (node && !node.scrollTop) node = node.parentElement;
  return Boolean(node);
}

/**
 * Follows a finger downwards. Let go beyond `limit`, it calls `onFar`; before it, everything springs back.
 * `grip` is for what is pulled, `handle` for a button on it that can also be pressed.
 */
export function usePull(limit: number, onFar?: () => void) {
  const start = useRef(0);
  const [pull, setPull] = useState<number>();
  const distance = ({ nativeEvent }: GestureResponderEvent) => nativeEvent.pageY - start.current;
  const begin = ({ nativeEvent }: GestureResponderEvent) => {
    start.current = nativeEvent.pageY;
  };
  const moves = {
    onResponderGrant: begin,
    onResponderMove: (event: GestureResponderEvent) => {
      // Whoever moves up first scrolls, and goes on scrolling on the way back.
      if (distance(event) < -TREMBLE && !pull) start.current = Infinity;
      setPull(Math.max(0, distance(event)));
    },
    onResponderRelease: (event: GestureResponderEvent) => {
      setPull(undefined);
      if (distance(event) > limit) onFar?.();
    },
    onResponderTerminate: () => setPull(undefined),
  };
  return {
    pull: pull ?? 0,
    pulling: pull !== undefined,
    grip: {
      ...moves,
      onStartShouldSetResponder: (event: GestureResponderEvent) => !byMouse(event) && !isScrolled(event),
    },
    handle: {
      ...moves,
      onStartShouldSetResponderCapture: (event: GestureResponderEvent) => {
        begin(event);
        return false;
      },
      onMoveShouldSetResponder: (event: GestureResponderEvent) => distance(event) > TREMBLE,
    },
  };
}
