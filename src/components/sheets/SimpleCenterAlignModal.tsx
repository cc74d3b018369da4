import type { ReactNode, Ref } from 'react';
import { Pressable, type DimensionValue } from 'react-native';
import { Sheet, useShown, type SheetHandle } from './Sheet.tsx';

interface Props {
  ref?: Ref<SheetHandle>;
  /** What a screen reader calls it. */
  label: string;
  height?: DimensionValue;
  width?: DimensionValue;
  /** A tap on anything but its controls closes it. */
  autoClose?: boolean;
  /** It has left the screen. */
  onDismiss?: () => void;
  /** Escape or the back button. */
  onRequestClose?: () => void;
  children: ReactNode;
}

/** A box in the middle of the dimmed screen. */
export function SimpleCenterAlignModal(props: Props) {
  const { ref, label, height, width, autoClose, onDismiss, onRequestClose, children } = props;
  const { visible, close } = useShown(ref);
  return (
    <Sheet
      scrolls
      visible={visible}
      label={label}
      place="middle"
      onDismiss={autoClose ? close : undefined}
      onBack={onRequestClose}
      onGone={onDismiss}
      style={{ height, width }}
    >
      {autoClose ? (
        <Pressable tabIndex={-1} onPress={close} style={{ flexGrow: 1 }}>
          {children}
        </Pressable>
      ) : (
        children
      )}
    </Sheet>
  );
}
