import { useEffect, useState } from 'react';

/** Milliseconds in which something comes up. */
export const ENTER = 300;

/** Whether it has been there for a moment: the second of two quick presses is meant for what was there before. */
export function useArrived(there = true): boolean {
  const [arrived, setArrived] = useState(false);
  useEffect(() => {
    if (!there) return undefined;
    const arriving = setTimeout(() => setArrived(true), ENTER);
    return () => {
      clearTimeout(arriving);
      setArrived(false);
    };
  }, [there]);
  return arrived;
}
