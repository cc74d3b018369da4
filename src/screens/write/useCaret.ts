import { useRef, type ComponentRef, type RefObject } from 'react';
import type { ScrollView, ScrollViewProps, View } from 'react-native';

interface Caret {
  /** For what holds the text alone. */
  text: RefObject<ComponentRef<typeof View> | null>;
  /** For the page that scrolls. */
  watch: Pick<ScrollViewProps, 'onLayout' | 'onScroll' | 'scrollEventThrottle'>;
  /** Somebody begins to write, or goes on, so far above the end of the text. */
  follow: (above: number) => void;
  /** They have put the caret elsewhere. */
  move: (above: number) => void;
  /** They write no more. */
  leave: () => void;
}

/** Room for the line of the caret, and for the next one. */
const LINE = 48;

/** Milliseconds until what a press sets off is done: the text tells of the caret's place before and after it. */
const SETTLING = 100;

/** Keeps the caret in view. A phone doesn't know where it stands in a web view, and the keyboard may come to lie over it. */
export function useCaret(scroller: RefObject<ComponentRef<typeof ScrollView> | null>): Caret {
  const text = useRef<ComponentRef<typeof View>>(null);
  const caret = useRef<number>(undefined);
  const shown = useRef({ top: 0, height: 0 });
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const show = () => {
    const page = scroller.current?.getInnerViewRef();
    const above = caret.current;
    if (above === undefined || !page) return;
    text.current?.measureLayout(page, (_x, y, _width, height) => {
      const { top, height: room } = shown.current;
      const at = y + height - above;
      const to = Math.max(0, Math.min(Math.max(top, at + LINE - room), at - LINE));
      if (Math.abs(to - top) > 1) scroller.current?.scrollTo({ y: to, animated: true });
    });
  };
  const look = () => {
    clearTimeout(timer.current);
    timer.current = setTimeout(show, SETTLING);
  };
  const follow = (above: number) => {
    caret.current = above;
    look();
  };
  return {
    text,
    watch: {
      onLayout: ({ nativeEvent }) => {
        shown.current.height = nativeEvent.layout.height;
        look();
      },
      onScroll: ({ nativeEvent }) => (shown.current.top = nativeEvent.contentOffset.y),
      scrollEventThrottle: 16,
    },
    follow,
    move: (above) => {
      if (caret.current !== undefined) follow(above);
    },
    leave: () => (caret.current = undefined),
  };
}
