import { useRef } from 'react';

import { showFailure } from '../../messages/showFailure.ts';
import { useOnPage } from './useOnPage';

/**
 * The same action, but deaf while a former press is still at work, or has led to another page: two taps must not write or
 * open anything twice. A press that fails unforeseen says so, since nobody else is there to do it.
 */
export function useAsyncPress(action: (() => unknown) | null | undefined): () => void {
  const working = useRef(false);
  const isOnPage = useOnPage();
  const press = async () => {
    if (working.current || !isOnPage()) return;
    working.current = true;
    try {
      await action?.();
    } catch (error) {
      console.error(error);
      showFailure(error);
    } finally {
      working.current = false;
    }
  };
  return () => void press();
}
