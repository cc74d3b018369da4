import { useRef, useState, type ComponentRef, type ReactNode } from 'react';
import {
  View,
  type GestureResponderEvent,
  type RefreshControlProps,
  type StyleProp,
  type ViewStyle,
} from 'react-native';

import { Loader } from '../loaders/Loader.tsx';

/** How far a finger pulls a list down before it is read again. */
const far = 70;

type Props = Pick<RefreshControlProps, 'refreshing' | 'onRefresh'> & {
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

/** Where the first finger is. */
const heightOf = ({ nativeEvent: { touches } }: GestureResponderEvent): number => touches[0]?.pageY ?? 0;

/** Browsers have no such control: a touch that pulls the beginning of the list down has it read again. */
export function Refresh({ refreshing, onRefresh, style, children }: Props) {
  const list = useRef<ComponentRef<typeof View>>(null);
  const from = useRef<number | undefined>(undefined);
  const [pull, setPull] = useState(0);
  const end = () => {
    if (pull >= far) void onRefresh?.();
    from.current = undefined;
    setPull(0);
  };
  const room = refreshing ? far / 2 : Math.min(pull, far) / 2;
  return (
    <View
      ref={list}
      style={style}
      onTouchStart={(event: GestureResponderEvent) => {
        const { scrollTop } = (list.current as unknown as HTMLElement).lastElementChild!;
        from.current = scrollTop <= 0 ? heightOf(event) : undefined;
      }}
      onTouchMove={(event: GestureResponderEvent) => {
        if (from.current !== undefined) setPull(Math.max(0, heightOf(event) - from.current));
      }}
      onTouchEnd={end}
      onTouchCancel={end}
    >
      <View style={{ height: room, overflow: 'hidden' }}>{room > 0 && <Loader size="small" />}</View>
      {children}
    </View>
  );
}
