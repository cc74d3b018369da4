import { useRef } from 'react';
import { Strings } from '../../i18n/index.ts';
import { showToast } from '../alerts/toast.ts';

/**
 * The same action, but deaf while a former press is still at work: two taps must not write twice. A press that fails
 * unforeseen says so, since nobody else is there to do it.
 */
export function useAsyncPress(action: (() => unknown) | null | undefined): () => void {
  const working = useRef(false);
  const press = async () => {
    if (working.current) return;
    working.current = true;
    try {
      await action?.();
    } catch (error) {
      console.error(error);
      showToast({ type: 'error', text1: Strings.somethingWrong });
    } finally {
      working.current = false;
    }
  };
  return () => void press();
}
