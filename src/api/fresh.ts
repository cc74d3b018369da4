import { NavigationContext } from '@react-navigation/native';
import { createContext, useContext, useEffect, useRef } from 'react';
import { AppState } from 'react-native';

import { MainContext } from '../state/main.ts';

/** Milliseconds that what has been read counts as new. */
const young = 5000;

/** False for a page behind the other tabs of its page: it is read again once somebody comes back to it. */
export const ShownContext = createContext(true);

/** Reads again, quietly, when somebody comes back to the page or the app, and when the network returns. */
export function useFresh(again: () => void): void {
  const page = useContext(NavigationContext);
  const shown = useContext(ShownContext);
  const seen = useRef(shown);
  const read = useRef(0);
  useEffect(() => {
    read.current = Date.now();
    let offline = MainContext.get().netState === false;
    const look = () => {
      if (!seen.current || Date.now() - read.current < young || page?.isFocused() === false) return;
      read.current = Date.now();
      again();
    };
    const app = AppState.addEventListener('change', (state) => state === 'active' && look());
    const stops = [
      () => app.remove(),
      page?.addListener('focus', look),
      MainContext.subscribe(() => {
        const now = MainContext.get().netState === false;
        if (offline && !now) look();
        offline = now;
      }),
    ];
    return () => stops.forEach((stop) => stop?.());
  }, [page, again]);
  useEffect(() => {
    seen.current = shown;
    if (!shown || Date.now() - read.current < young) return;
    read.current = Date.now();
    again();
  }, [shown, again]);
}
