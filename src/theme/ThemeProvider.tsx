import { useLayoutEffect, useState, type ReactNode } from 'react';
import { Appearance } from 'react-native';

import { FONTS_AT_ONCE, loadFonts } from './fonts';
import { dressPage } from './page';
import { chooseTheme } from './store.ts';

let dressed: Promise<void> | undefined;

/** Once for the run: a development reload mounts the provider again, but the page and its fonts stay. */
function dress(): Promise<void> {
  dressPage();
  return loadFonts().catch((error: unknown) => console.warn('The app keeps the system font.', error));
}

/** Stands around the whole app and gets its looks ready: fonts, light or dark. */
export function ThemeProvider({ children }: { children: ReactNode }) {
  const [ready, setReady] = useState(FONTS_AT_ONCE);
  // Before the first paint, so that a browser that remembers "dark" never shows a light page.
  useLayoutEffect(() => {
    void chooseTheme();
    void (dressed ??= dress()).then(() => setReady(true));
    const following = Appearance.addChangeListener(() => void chooseTheme());
    return () => following.remove();
  }, []);
  return ready ? children : null;
}
