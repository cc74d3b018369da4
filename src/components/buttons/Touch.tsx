import { useRef, type ComponentProps, type ReactNode } from 'react';
import { Pressable, type KeyDownEvent, type StyleProp, type ViewStyle } from 'react-native';

import { noteTouch } from '../../device/oneAtATime.ts';
import { useAsyncPress } from './useAsyncPress.ts';

export interface TouchProps extends Omit<
  ComponentProps<typeof Pressable>,
  'children' | 'onPress' | 'onLongPress' | 'style'
> {
  /** A promise that it returns keeps further presses off until it settles. */
  onPress?: (() => unknown) | null;
  /** The same for a finger that stays. */
  onLongPress?: (() => unknown) | null | undefined;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** Browsers dim it by themselves, however busy the app is (see `public/index.html`). */
const MARK: object = { dataSet: { touch: '' } };
const HELD: object = { dataSet: { touch: 'hold' } };

/**
 * What a finger has held is not pressed as well. Some browsers would make a press of its leaving, on whatever lies there
 * by then.
 */
function useHold(onLongPress: TouchProps['onLongPress']): ComponentProps<typeof Pressable> | undefined {
  const held = useRef(false);
  const act = useAsyncPress(onLongPress);
  if (!onLongPress) return undefined;
  return {
    onTouchStart: () => void (held.current = false),
    onLongPress: () => {
      held.current = true;
      act();
    },
    onTouchEnd: (event) => void (held.current && event.preventDefault()),
  };
}

/** Anything that can be pressed: dims under the finger, and a little under the mouse. */
export function Touch({ onPress, onLongPress, style, children, role = 'button', onKeyDown, ...props }: TouchProps) {
  const press = useAsyncPress(onPress);
  const hold = useHold(onLongPress);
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
      onPressIn={noteTouch}
      {...(hold ? HELD : MARK)}
      {...props}
      {...hold}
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
