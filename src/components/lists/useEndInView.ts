import { useRef, useState } from 'react';
import type { ScrollViewProps } from 'react-native';

interface EndInView {
  inView: boolean;
  /** These follow the list. */
  onScroll: (to: number) => void;
  more: Pick<ScrollViewProps, 'onLayout' | 'onContentSizeChange'>;
}

/** Whether somebody sees the last `reach` points of a list. */
export function useEndInView(reach: number): EndInView {
  const [inView, setInView] = useState(false);
  const measured = useRef({ scrolled: 0, frame: 0, content: Infinity });
  const measure = (change: Partial<typeof measured.current>) => {
    const { scrolled, frame, content } = (measured.current = { ...measured.current, ...change });
    setInView(scrolled + frame > content - reach);
  };
  return {
    inView,
    onScroll: (scrolled) => measure({ scrolled }),
    more: {
      onLayout: ({ nativeEvent }) => measure({ frame: nativeEvent.layout.height }),
      onContentSizeChange: (_, content) => measure({ content }),
    },
  };
}
