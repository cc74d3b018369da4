import { useEffect, useEffectEvent, useRef } from 'react';

/** Calls `ended` each time that something is over which somebody has waited for here. */
export function useOutcome(waiting: boolean, ended: () => void): void {
  const waited = useRef(false);
  const end = useEffectEvent(ended);
  useEffect(() => {
    if (waited.current && !waiting) end();
    waited.current = waiting;
  }, [waiting]);
}
