import { useState, type ReactNode, type Ref } from 'react';
import { Sheet, useShown, type SheetHandle } from './Sheet.tsx';

export interface SwipeableHandle extends SheetHandle {
  /** Jumps to `nextHeight`. */
  increaseHeight(): void;
}

export interface BottomSwipebleModalProps {
  ref?: Ref<SwipeableHandle>;
  /** What a screen reader calls it. */
  label: string;
  height: number;
  nextHeight?: number;
  /** Called when it has left the screen, or would have, had it been there. */
  closeFunction?: () => void;
  draggable?: boolean;
  hasDraggableIcon?: boolean;
  dragIconColor?: string;
  /** The colour over the rest of the screen. */
  backgroundColor?: string;
  sheetBackgroundColor?: string;
  radius?: number;
  /** In the middle of narrow windows, too. */
  centered?: boolean;
  /** Escape or the back button; they close the sheet if nothing else is said. */
  onRequestClose?: () => void;
  children: ReactNode;
}

const LEAVE = 400;

/** A sheet of a fixed height. A pull by more than a third of it closes it. */
export function BottomSwipebleModal(props: BottomSwipebleModalProps) {
  const { ref, height, nextHeight, radius, sheetBackgroundColor } = props;
  const [raised, setRaised] = useState(false);
  const [present, setPresent] = useState(false);
  const finishLater = () => void setTimeout(() => props.closeFunction?.(), LEAVE);
  const { visible, close } = useShown(ref, {
    increaseHeight: () => setRaised(true),
    ...(!present && { close: finishLater, hide: finishLater }),
  });
  if (visible && !present) setPresent(true);
  return (
    <Sheet
      scrolls
      visible={visible}
      label={props.label}
      place={props.centered ? 'middle' : 'bottom'}
      draggable={props.draggable}
      handle={props.hasDraggableIcon && (props.dragIconColor ?? true)}
      dim={props.backgroundColor}
      onDismiss={close}
      onBack={props.onRequestClose}
      leave={LEAVE}
      onGone={() => {
        setPresent(false);
        setRaised(false);
        props.closeFunction?.();
      }}
      style={{
        height: raised ? nextHeight : height,
        ...(sheetBackgroundColor && { backgroundColor: sheetBackgroundColor }),
        ...(radius != null && { borderTopStartRadius: radius, borderTopEndRadius: radius }),
      }}
    >
      {props.children}
    </Sheet>
  );
}
