import type { ComponentRef } from 'react';
import type { View } from 'react-native';

export function holdScrolling(box: ComponentRef<typeof View> | null, dragging: () => boolean): () => void {
  const element = box as unknown as HTMLElement;
  const hold = (event: Event) => dragging() && event.cancelable && event.preventDefault();
  element.addEventListener('touchmove', hold, { passive: false });
  element.addEventListener('contextmenu', hold);
  return () => {
    element.removeEventListener('touchmove', hold);
    element.removeEventListener('contextmenu', hold);
  };
}
