import type { NativeScrollEvent, NativeSyntheticEvent, ViewStyle } from 'react-native';

import { isHidden } from '../../device/hidden.ts';
import type { Pin } from './pin.ts';

export type { Pin };

/** Once everything has gone that scrolls away, nothing has to follow any more. */
export function follow({ scrolled, distance, onScroll }: Pin) {
  let before: number | undefined;
  return ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    if (isHidden(nativeEvent)) return;
    onScroll?.(nativeEvent.contentOffset.y);
    const now = Math.min(nativeEvent.contentOffset.y, distance);
    if (now !== before) scrolled.setValue(now);
    before = now;
  };
}

/** The browser holds it by itself. */
export const pinnedStyle = (distance: number): ViewStyle =>
  ({ position: 'sticky', top: -distance, zIndex: 1 }) as unknown as ViewStyle;

export const Pinned = ({ element }: Pin) => element;
