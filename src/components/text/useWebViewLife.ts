import { useState } from 'react';
import { AppState } from 'react-native';

/**
 * Phones end the process of an app's web views when another app, such as the camera, needs the memory. The views stay empty
 * then, and Android's can't even load their page again. `life` is the key by which a new one takes the place of a lost one,
 * as soon as the app is seen.
 */
export function useWebViewLife() {
  const [life, setLife] = useState(0);
  const begin = () => setLife((last) => last + 1);
  const onLost = () => {
    if (AppState.currentState === 'active') return begin();
    const watch = AppState.addEventListener('change', (state) => {
      if (state !== 'active') return;
      watch.remove();
      begin();
    });
  };
  return { life, onLost };
}
