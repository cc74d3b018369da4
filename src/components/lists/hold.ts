import type { ComponentRef } from 'react';
import type { View } from 'react-native';

/** Keeps a finger that drags something from scrolling the list. Phones see to that by themselves. */
export const holdScrolling = (
  _box: ComponentRef<typeof View> | null,
  _dragging: () => boolean,
): (() => void) | undefined => undefined;
