import { View, type ViewProps } from 'react-native';
import { useRightToLeft } from '../i18n/index.ts';

/** Lays out what it holds in the direction in which the texts on the screen are written. */
export function Direction({ style, ...props }: ViewProps) {
  const direction = useRightToLeft() ? 'rtl' : 'ltr';
  // The browser takes the direction from the attribute, a phone from the style.
  return <View {...props} {...{ dir: direction }} style={[{ direction }, style]} />;
}
