import type { ImageRef } from 'expo-image-manipulator';

/** Phones save photos by themselves, and nothing can be painted below one before. */
export const fillClear = (_picture: ImageRef): void => undefined;
