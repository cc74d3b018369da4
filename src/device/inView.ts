import type { ComponentRef } from 'react';
import { AppState, type View } from 'react-native';

import { windowSize } from './window.ts';

/** Tells whether something lies wholly inside the window, now and whenever that changes. Gives what ends it. */
export function watchInView(view: ComponentRef<typeof View>, tell: (inside: boolean) => void): () => void {
  let last = false;
  const note = (inside: boolean) => {
    if (inside !== last) tell((last = inside));
  };
  // The platform says nothing when something scrolls, so it is asked twice a second.
  const look = setInterval(() => {
    view.measureInWindow((x, y, width, height) => {
      const { width: wide, height: high } = windowSize();
      const inside = height > 0 && y >= 0 && x >= 0 && y + height <= high && x + width <= wide + 1;
      note(inside && AppState.currentState !== 'background');
    });
  }, 500);
  // Behind other apps nothing is seen, and no timer may run there to find out.
  const app = AppState.addEventListener('change', (state) => {
    if (state === 'background') note(false);
  });
  return () => {
    clearInterval(look);
    app.remove();
  };
}
