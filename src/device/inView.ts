import type { ComponentRef } from 'react';
import type { View } from 'react-native';

import { windowSize } from './window.ts';

/** Tells whether something lies wholly inside the window, now and whenever that changes. Gives what ends it. */
export function watchInView(view: ComponentRef<typeof View>, tell: (inside: boolean) => void): () => void {
  let last = false;
  // The platform says nothing when something scrolls, so it is asked twice a second.
  const look = setInterval(() => {
    view.measureInWindow((x, y, width, height) => {
      const { width: wide, height: high } = windowSize();
      const inside = height > 0 && y >= 0 && x >= 0 && y + height <= high && x + width <= wide + 1;
      if (inside !== last) tell((last = inside));
    });
  }, 500);
  return () => clearInterval(look);
}
