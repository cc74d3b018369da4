import { useContext } from 'react';
import { initialWindowMetrics, SafeAreaInsetsContext, type EdgeInsets } from 'react-native-safe-area-context';

const none: EdgeInsets = { top: 0, bottom: 0, left: 0, right: 0 };

/** What the system covers at the edges of the screen. */
export const useInsets = (): EdgeInsets => useContext(SafeAreaInsetsContext) ?? initialWindowMetrics?.insets ?? none;

/** The room that a page leaves free at both sides: a phone held sideways has its camera there, or Android's buttons. */
export function useSideInset(): number {
  const { left, right } = useInsets();
  return Math.max(left, right);
}
