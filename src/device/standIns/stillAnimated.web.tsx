import { createElement, type ComponentType } from 'react';
import { StyleSheet, Text, View, type StyleProp, type TextStyle } from 'react-native';

/**
 * Takes the place of the toolkit's animations for React Navigation in browsers, where nothing of it moves: every value is
 * where it will be. The real ones come with the first page that uses them.
 */
class Value {
  now: number;

  constructor(now: number) {
    this.now = now;
  }

  setValue = (now: number): void => void (this.now = now);
  stopAnimation = (): void => undefined;
  interpolate = ({ inputRange, outputRange }: { inputRange: number[]; outputRange: number[] }): number =>
    outputRange[Math.max(0, inputRange.indexOf(this.now))] ?? 0;
}

const still = (style: StyleProp<TextStyle>): TextStyle =>
  Object.fromEntries(
    Object.entries(StyleSheet.flatten(style) ?? {}).map(([name, value]: [string, unknown]) => [
      name,
      value instanceof Value ? value.now : value,
    ]),
  );

const createAnimatedComponent = <Props extends { style?: StyleProp<TextStyle> }>(component: ComponentType<Props>) =>
  function Still(props: Props) {
    return createElement(component, { ...props, style: still(props.style) });
  };

interface Animation {
  start: (ended?: (result: { finished: boolean }) => void) => void;
}

const timing = (value: Value, { toValue }: { toValue: number }): Animation => ({
  start: (ended) => {
    value.setValue(toValue);
    ended?.({ finished: true });
  },
});
const parallel = (animations: readonly Animation[]): Animation => ({
  start: (ended) => {
    for (const animation of animations) animation.start();
    ended?.({ finished: true });
  },
});

export default {
  Value,
  createAnimatedComponent,
  timing,
  spring: timing,
  parallel,
  View: createAnimatedComponent(View),
  Text: createAnimatedComponent(Text),
};
