import { useRef } from 'react';

import type { useCaret as onPhones } from './useCaret.ts';

/** Browsers keep the caret in view. Whoever writes at the end of a text sees what comes after it, too. */
export const useCaret: typeof onPhones = (scroller) => {
  const text = useRef(null);
  return {
    text,
    watch: {},
    follow: (above) => {
      // Whoever writes in the middle of a long text stays there.
      if (above < 40) scroller.current?.scrollToEnd({ animated: true });
    },
    move: () => undefined,
    leave: () => undefined,
  };
};
