import type { ComponentProps, ReactNode } from 'react';
import { Pressable, type KeyDownEvent, type StyleProp, type ViewStyle } from 'react-native';

import { useAsyncPress } from './useAsyncPress.ts';

export interface TouchProps extends Omit<ComponentProps<typeof Pressable>, 'children' | 'onPress' | 'style'> {
  /** A promise that it returns keeps further presses off until it settles. */
  onPress?: (() => unknown) | null;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** Browsers dim it by themselves, however busy the app is (see `public/index.html`). */
const MARK: object = { dataSet: { touch: '' } };

/** Anything that can be pressed: dims under the finger, and a little under the mouse. */
export function Touch({ onPress, style, children, role = 'button', onKeyDown, ...props }: TouchProps) {
  const press = useAsyncPress(onPress);
  /**
   * The toolkit knows Space for buttons only, which elsewhere would scroll the page; a link leaves it to do so. Enter it
   * knows for everything but links, which it takes for the browser's own.
   */
  const pressByKey = (event: KeyDownEvent) => {
    onKeyDown?.(event);
    if (event.nativeEvent.key !== (role === 'link' ? 'Enter' : ' ') || role === 'button' || props.disabled) return;
    event.preventDefault();
    press();
  };
  return (
    <Pressable
      role={role}
      {...MARK}
      {...props}
      onPress={press}
      onKeyDown={pressByKey}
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
