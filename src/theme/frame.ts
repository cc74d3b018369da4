import { Dimensions } from 'react-native';

/** The room that the app has, in layout units, and whether the display it lies on is wider than high. */
export interface Frame {
  width: number;
  height: number;
  landscape: boolean;
}

export function measure(): Frame {
  const { width, height } = Dimensions.get('window');
  const screen = Dimensions.get('screen');
  return { width, height, landscape: screen.width >= screen.height };
}

export function watch(listener: () => void): void {
  Dimensions.addEventListener('change', listener);
}
