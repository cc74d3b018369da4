import { useImperativeHandle, useState, type Ref } from 'react';
import { ScrollView } from 'react-native';

import { Hosts } from '../alerts/Hosts.tsx';
import { Layer, type LayerProps } from './Layer.tsx';

/** What the owner of a sheet opens and closes it with. */
export interface SheetHandle {
  show(): void;
  close(): void;
  /** The same as `close`. */
  hide(): void;
}

/** Whether a sheet shows, as its owner and the person in front of it decide. `more` joins the owner's handle. */
export function useShown<Handle extends SheetHandle>(
  ref: Ref<Handle> | undefined,
  more?: Omit<Handle, keyof SheetHandle> & Partial<SheetHandle>,
) {
  const [visible, setVisible] = useState(false);
  const close = () => setVisible(false);
  useImperativeHandle(ref, () => ({ show: () => setVisible(true), close, hide: close, ...more }) as Handle);
  return { visible, close };
}

export interface SheetProps extends Omit<LayerProps, 'over'> {
  /** Longer content than the window has room for can be scrolled. Lists scroll by themselves. */
  scrolls?: boolean;
}

/** A layer in which a screen goes on: alerts and toasts appear above it. */
export function Sheet({ scrolls = false, children, ...props }: SheetProps) {
  return (
    <Layer {...props} over={<Hosts onSheet paused={!props.visible} />}>
      {scrolls ? (
        <ScrollView
          keyboardShouldPersistTaps="handled"
          style={{ flexGrow: 0 }}
          contentContainerStyle={props.style?.height != null && { flexGrow: 1 }}
        >
          {children}
        </ScrollView>
      ) : (
        children
      )}
    </Layer>
  );
}
