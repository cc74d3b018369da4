import { createElement } from 'react';
import { Animated, View, type NativeScrollEvent, type NativeSyntheticEvent } from 'react-native';
import { expect, test, vi } from 'vitest';

import { follow } from './pin.web.ts';

test('a list that another page hides just after it was scrolled keeps its place', () => {
  const onScroll = vi.fn();
  const scrolled = new Animated.Value(0);
  const told = vi.fn<(state: { value: number }) => void>();
  scrolled.addListener(told);
  const tell = follow({ element: createElement(View), scrolled, distance: 200, onScroll });
  const at = (y: number, height: number) =>
    tell({
      nativeEvent: { contentOffset: { y }, layoutMeasurement: { height } },
    } as NativeSyntheticEvent<NativeScrollEvent>);
  at(700, 896);
  at(0, 0);
  expect(told.mock.lastCall).toEqual([{ value: 200 }]);
  expect(onScroll.mock.lastCall).toEqual([700]);
});
