import { createElement, type ReactElement } from 'react';
import { Animated, type NativeScrollEvent, type NativeSyntheticEvent, type ViewStyle } from 'react-native';

/** What scrolls away above everything else, up to a part that stays. */
export interface Pin {
  element: ReactElement;
  /** How far it goes. */
  distance: number;
  /** Takes how far the list has been scrolled. */
  scrolled: Animated.Value;
  /** Hears how far it has been scrolled, also beyond that. */
  onScroll?: (to: number) => void;
}

export const follow = ({ scrolled, onScroll }: Pin) =>
  Animated.event([{ nativeEvent: { contentOffset: { y: scrolled } } }], {
    useNativeDriver: true,
    listener: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => onScroll?.(nativeEvent.contentOffset.y),
  });

/** Lies over what scrolls beneath it. */
export const pinnedStyle = (_distance: number): ViewStyle => ({ zIndex: 1 });

/** Goes along with the list for so far, and then stays. */
export function Pinned({ element, distance, scrolled }: Pin) {
  const translateY = Animated.subtract(
    scrolled,
    scrolled.interpolate({ inputRange: [0, distance], outputRange: [0, distance], extrapolate: 'clamp' }),
  );
  return createElement(Animated.View, { style: { transform: [{ translateY }] } }, element);
}
