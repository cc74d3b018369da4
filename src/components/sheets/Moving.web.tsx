import { useLayoutEffect, useRef, type ComponentRef } from 'react';
import { View } from 'react-native';

import { wantsNoMotion } from '../../device/motion.web.ts';
import type { MovingProps, Place } from './Moving.tsx';

const stands = ({ down = 0, across = 0, opacity = 1 }: Place) => ({
  transform: `translate(${across}px, ${down}px)`,
  opacity: String(opacity),
});

/** Appears at `from` and glides to `to`, now and whenever `to` changes. The browser does it without our help. */
export function Moving({ from, to, time, ...props }: MovingProps) {
  const box = useRef<ComponentRef<typeof View>>(null);
  const start = useRef<Place | null>(from);
  const { down, across, opacity } = to;

  useLayoutEffect(() => {
    const element = box.current as unknown as HTMLElement;
    const there = stands({ down, across, opacity });
    const first = start.current ? stands(start.current) : there;
    start.current = null;
    if (first.transform !== there.transform || first.opacity !== there.opacity) {
      Object.assign(element.style, first);
      // The browser notes the first place only when it is asked for it, and then lays out the whole page.
      element.getBoundingClientRect();
    }
    const glide = `${wantsNoMotion() ? 0 : time}ms cubic-bezier(0.2, 0.8, 0.3, 1)`;
    Object.assign(element.style, { transition: `transform ${glide}, opacity ${glide}` }, there);
  }, [down, across, opacity, time]);

  return <View {...props} ref={box} />;
}
