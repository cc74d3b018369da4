import type { ReactNode } from 'react';
import { Sheet } from './Sheet.tsx';

interface Props {
  visible: boolean;
  /** What a screen reader calls it. */
  label: string;
  /** Somebody taps beside it, or goes back. Without it the sheet stays until its owner hides it. */
  closeModal?: () => void;
  children: ReactNode;
}

/** A sheet as high as its content, open for as long as its owner says so. */
export function BottomSwipebleModalV2({ visible, label, closeModal, children }: Props) {
  return (
    <Sheet scrolls visible={visible} label={label} onDismiss={closeModal}>
      {children}
    </Sheet>
  );
}
