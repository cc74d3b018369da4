import type { Animated, NativeScrollEvent, NativeSyntheticEvent, ViewStyle } from 'react-native';

import type { Pin } from './PagedList.tsx';

export const follow =
  (scrolled: Animated.Value) =>
  ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
    scrolled.setValue(nativeEvent.contentOffset.y);

/** The browser holds it by itself. */
export const pinnedStyle = (distance: number): ViewStyle =>
  ({ position: 'sticky', top: -distance, zIndex: 1 }) as unknown as ViewStyle;

export const Pinned = ({ element }: Pin) => element;
