import type { ComponentProps, ReactNode } from 'react';
import { Pressable, type StyleProp, type ViewStyle } from 'react-native';
import { useAsyncPress } from './useAsyncPress.ts';

export interface TouchProps extends Omit<ComponentProps<typeof Pressable>, 'children' | 'onPress' | 'style'> {
  /** A promise that it returns keeps further presses off until it settles. */
  onPress?: (() => unknown) | null;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** Anything that can be pressed: dims under the finger, and a little under the mouse. */
export function Touch({ onPress, style, children, ...props }: TouchProps) {
  const press = useAsyncPress(onPress);
  return (
    <Pressable
      role="button"
      {...props}
      onPress={press}
      style={(state) => [
        style,
        (state as { hovered?: boolean }).hovered && { filter: 'brightness(0.92)' },
        state.pressed && { opacity: 0.6 },
      ]}
    >
      {children}
    </Pressable>
  );
}
