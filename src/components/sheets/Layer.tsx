import { useEffect, useEffectEvent, useState, type ReactNode } from 'react';
import { Keyboard, Pressable, View, type DimensionValue, type ViewStyle } from 'react-native';

import { beforeNextPress } from '../../device/nextPress';
import { afterSystemPages } from '../../device/presenting';
import { useDeviceClass, useStyle } from '../../theme/index.ts';
import { Overlay } from '../../theme/sheets/Overlay.ts';
import { useFrame } from '../../theme/sizes.ts';
import { Ground } from '../forms/EdgeLabel.tsx';
import { Above } from './Above';
import { Handle } from './Handle.tsx';
import { useInsets } from './insets';
import { Moving } from './Moving';
import { ENTER, useArrived } from './useArrived.ts';
import { usePull } from './usePull.ts';

export interface LayerProps {
  visible: boolean;
  /** What a screen reader calls it. */
  label: string;
  role?: 'dialog' | 'alertdialog';
  /** Where it stands in a narrow window. In a wide one it is a card in the middle, except at the `edge`. */
  place?: 'bottom' | 'middle' | 'edge';
  /** Size and colours of the panel. */
  style?: ViewStyle;
  /** The colour over the rest of the screen. */
  dim?: string;
  /** Somebody wants it away by a tap beside it, or by pulling it down. Without it neither does anything. */
  onDismiss?: () => void;
  /** The same by Escape or the back button; null keeps it open. */
  onBack?: (() => void) | null;
  /** Milliseconds that it takes to leave. */
  leave?: number;
  /** It has left the screen. */
  onGone?: () => void;
  draggable?: boolean;
  /** Shows the bar by which it is pulled, in this colour or the usual one. */
  handle?: boolean | string;
  /** What is drawn above the panel. */
  over?: ReactNode;
  children: ReactNode;
}

const LEAVE = 250;

function lengthOf(size: DimensionValue | undefined, room: number): number | undefined {
  if (typeof size === 'number') return size;
  return typeof size === 'string' && size.endsWith('%') ? (parseFloat(size) / 100) * room : undefined;
}

/** The one base of sheets, dialogs and questions: a panel over a dimmed screen. Its content lives while it shows. */
export function Layer(props: LayerProps) {
  const { visible, onGone, role, leave = LEAVE } = props;
  const [present, setPresent] = useState(visible);
  if (visible && !present) setPresent(true);

  const finish = useEffectEvent(() => {
    setPresent(false);
    onGone?.();
  });
  useEffect(() => {
    if (visible || !present) return;
    Keyboard.dismiss();
    let leaving = true;
    // Whoever closes it just after a press may have a page of the system over it, which an iPhone takes along.
    const end = () => afterSystemPages(() => leaving && finish());
    const gone = setTimeout(end, leave);
    // Whoever opens it again meanwhile finds it closed. A question keeps the second of two quick presses to itself.
    const stop = role === 'alertdialog' ? undefined : beforeNextPress(finish);
    return () => {
      leaving = false;
      clearTimeout(gone);
      stop?.();
    };
  }, [visible, present, leave, role]);

  return present ? <Panel {...props} /> : null;
}

function Panel(props: LayerProps) {
  const { visible, label, role, place = 'bottom', style, dim, onDismiss, onBack = onDismiss, leave = LEAVE } = props;
  const styles = useStyle(Overlay);
  const narrow = useDeviceClass() === 'mobile';
  const card = place === 'middle' || (!narrow && place === 'bottom');
  const { bottom } = useInsets();
  const room = useFrame().height;
  const [drawn, setDrawn] = useState<number>();
  const height = lengthOf(style?.height, room) ?? drawn ?? room;
  const { pull, pulling, grip, handle } = usePull(height / 3, onDismiss);
  const away = card ? { down: 24, opacity: 0 } : { down: height };
  // Until then, a press neither answers nor dismisses.
  const arrived = useArrived();

  return (
    <Above label={label} role={role} leaving={!visible} onBack={onBack ?? undefined}>
      <Moving from={{ opacity: 0 }} to={{ opacity: visible ? 1 : 0 }} time={ENTER} style={styles.dim}>
        <Pressable
          aria-hidden
          tabIndex={-1}
          onPress={arrived ? onDismiss : undefined}
          style={{ flex: 1, backgroundColor: dim }}
        />
      </Moving>
      <View pointerEvents={visible && arrived ? 'box-none' : 'none'} style={[styles.room, card && styles.middle]}>
        <Moving
          from={away}
          to={visible ? { down: pull } : away}
          time={pulling ? 0 : visible ? ENTER : leave}
          onLayout={({ nativeEvent }) => setDrawn(nativeEvent.layout.height)}
          style={[styles.panel, card ? styles.card : { paddingBottom: bottom }, style]}
          {...(props.draggable && grip)}
        >
          {props.handle && (
            <View {...(props.draggable && handle)}>
              <Handle color={props.handle === true ? undefined : props.handle} onPress={onDismiss} />
            </View>
          )}
          <Ground value="card">{props.children}</Ground>
        </Moving>
      </View>
      {props.over}
    </Above>
  );
}
