import type { LinearGradientProps } from 'expo-linear-gradient';
import { View } from 'react-native';

type Point = NonNullable<LinearGradientProps['start']>;

const placeOf = (point: Point | null | undefined, usual: [number, number]) =>
  !point ? usual : 'x' in point ? [point.x, point.y] : point;

/** From one side or corner to another, which the browser knows how to draw without having been told the size. */
export function LinearGradient({ colors, locations, start, end, style, ...props }: LinearGradientProps) {
  const [left = 0, top = 0] = placeOf(start, [0.5, 0]);
  const [right = 0, bottom = 0] = placeOf(end, [0.5, 1]);
  const sides = [top > bottom && 'top', top < bottom && 'bottom', left > right && 'left', left < right && 'right'];
  const stops = colors.map((color, at) =>
    [String(color), locations && `${locations[at]! * 100}%`].filter(Boolean).join(' '),
  );
  const painted: object = {
    backgroundImage: `linear-gradient(to ${sides.filter(Boolean).join(' ')}, ${stops.join()})`,
  };
  return <View {...props} style={[style, painted]} />;
}
