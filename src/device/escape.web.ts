import { useEffect, useEffectEvent } from 'react';

/** Escape leaves the page, unless it closes something that lies over it, or the suggestions of a keyboard. */
export function useEscape(leave: () => void): void {
  const press = useEffectEvent(({ key, isComposing }: KeyboardEvent) => {
    if (key === 'Escape' && !isComposing && !document.querySelector('dialog:modal')) leave();
  });
  useEffect(() => {
    const listener = (event: KeyboardEvent) => press(event);
    document.addEventListener('keydown', listener, { capture: true });
    return () => document.removeEventListener('keydown', listener, { capture: true });
  }, []);
}
