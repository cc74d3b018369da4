import { renderHook } from '@testing-library/react';
import type { ComponentRef, RefObject } from 'react';
import type { LayoutChangeEvent, NativeScrollEvent, NativeSyntheticEvent, ScrollView, View } from 'react-native';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import '../../components/testing/dom.ts';
import { useCaret } from './useCaret.ts';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/** A text 2000 points long, which begins 200 points below the top of its page. */
function longText() {
  const scrollTo = vi.fn();
  const scroller = { current: { getInnerViewRef: () => ({}), scrollTo } } as unknown as RefObject<
    ComponentRef<typeof ScrollView>
  >;
  const { text, watch, ...caret } = renderHook(() => useCaret(scroller)).result.current;
  text.current = {
    measureLayout: (_page: object, done: (...place: number[]) => void) => done(0, 200, 390, 2000),
  } as unknown as ComponentRef<typeof View>;
  return {
    ...caret,
    scrollTo,
    resize: (height: number) => watch.onLayout?.({ nativeEvent: { layout: { height } } } as LayoutChangeEvent),
    scroll: (y: number) =>
      watch.onScroll?.({ nativeEvent: { contentOffset: { y } } } as NativeSyntheticEvent<NativeScrollEvent>),
  };
}

test('a press into the middle of a long text brings that line above the keyboard, and no other', () => {
  const { resize, scroll, follow, move, scrollTo } = longText();
  resize(600);
  scroll(500);
  // Until the press has moved it, the caret stands at the beginning.
  follow(2000);
  move(1150);
  vi.runAllTimers();
  expect(scrollTo).not.toHaveBeenCalled();
  resize(300);
  vi.runAllTimers();
  expect(scrollTo).toHaveBeenCalledExactlyOnceWith({ y: 798, animated: true });
});

test('nobody is taken back to a text that they have left', () => {
  const { resize, follow, leave, move, scrollTo } = longText();
  follow(0);
  leave();
  move(1000);
  resize(300);
  vi.runAllTimers();
  expect(scrollTo).not.toHaveBeenCalled();
});
