import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';

import { kept } from '../../state/kept.ts';
import { mainReducer, MainContext } from '../../state/main.ts';

const DELAY = 3000;

/** They don't open by themselves on this device again. */
export const skipTemplateTour = (): Promise<void> => kept.templateTour.set('skipped');

/**
 * Shows somebody the editing tips, once, when they have looked for a moment at a journal that they made from a template.
 * `due` says whether the open journal is one.
 */
export function useTemplateTour(due: boolean, open: () => unknown): void {
  const focused = useIsFocused();
  const begin = useEffectEvent(open);
  useEffect(() => {
    if (!due || !focused) return;
    let here = true;
    const show = (skipped: string | null) => {
      if (!here || skipped || MainContext.get().helpingGuide) return;
      mainReducer({ type: 'HELPING_GUIDE_DISPLAY', helpingGuide: true });
      begin();
    };
    const timer = setTimeout(() => void kept.templateTour.get().then(show, () => show(null)), DELAY);
    return () => {
      here = false;
      clearTimeout(timer);
    };
  }, [due, focused]);
}
