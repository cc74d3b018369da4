import { useEffect, useState } from 'react';
import { AccessibilityInfo } from 'react-native';

/** Whether pictures may move: not for somebody who has told their device that they want no motion. */
export function useMotion(): boolean {
  const [moves, setMoves] = useState(false);
  useEffect(() => {
    const follow = (reduced: boolean) => setMoves(!reduced);
    void AccessibilityInfo.isReduceMotionEnabled().then(follow);
    const listening = AccessibilityInfo.addEventListener('reduceMotionChanged', follow);
    return () => listening.remove();
  }, []);
  return moves;
}
