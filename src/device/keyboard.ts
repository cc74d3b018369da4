import { useEffect, useState } from 'react';
import { Keyboard, Platform } from 'react-native';

/** Whoever scrolls through what a field has found wants to see it. */
export const scrollingHidesKeyboard = 'on-drag' as const;

/** On iPhones, a page can make room for the keyboard and scroll to the field that somebody types in. */
export const scrollsToFields = Platform.OS === 'ios';

/** Whether the on-screen keyboard takes its part of the screen. */
export function useKeyboardShown(): boolean {
  const [shown, setShown] = useState(false);
  useEffect(() => {
    const listeners = [
      Keyboard.addListener('keyboardDidShow', () => setShown(true)),
      Keyboard.addListener('keyboardDidHide', () => setShown(false)),
    ];
    return () => listeners.forEach((listener) => listener.remove());
  }, []);
  return shown;
}
