import { useRef } from 'react';

/** The same action, but deaf while a former press is still at work: two taps must not write twice. */
export function useAsyncPress(action: (() => unknown) | null | undefined): () => void {
  const working = useRef(false);
  const press = async () => {
    if (working.current) return;
    working.current = true;
    try {
      await action?.();
    } finally {
      working.current = false;
    }
  };
  return () => void press();
}
