import { useEffect, useState } from 'react';

/** Milliseconds: what takes less is done before anybody wonders, and needs no sign. */
const SOON = 300;

/** Whether something has been at work for so long that it should say so. */
export function useLate(busy = true): boolean {
  const [late, setLate] = useState(false);
  useEffect(() => {
    if (!busy) return;
    const timer = setTimeout(() => setLate(true), SOON);
    return () => {
      clearTimeout(timer);
      setLate(false);
    };
  }, [busy]);
  return busy && late;
}
