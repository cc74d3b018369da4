import { NavigationContext } from '@react-navigation/native';
import { useContext } from 'react';

/**
 * Tells whether the page is open on which something stands. The second of two quick presses comes when another page is
 * already on its way over it, and would open that again.
 */
export function useOnPage(): () => boolean {
  const page = useContext(NavigationContext);
  return () => page?.isFocused() ?? true;
}
