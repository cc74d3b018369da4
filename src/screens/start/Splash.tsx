import { useEffect } from 'react';

import { receiveAddress } from '../../app/intake.ts';
import { TEMPLATES } from '../../api/templates.ts';
import { openedAddress } from '../../device/links';
import { storage } from '../../device/storage.ts';
import { replaceWith } from '../../navigation/navigation.ts';
import { prepareScreen } from '../../navigation/screens.tsx';
import { MainContext } from '../../state/main.ts';
import { firstScreen } from './firstScreen.ts';

async function begin(): Promise<void> {
  receiveAddress(openedAddress());
  // A device that can't remember anything shows everything to everybody.
  const recall = (name: string) => storage.get(name).catch(() => null);
  const [introViewed, guestTemplates] = await Promise.all([recall('introViewed'), recall(TEMPLATES)]);
  const first = firstScreen({ signedIn: MainContext.get().awsUser !== null, introViewed, guestTemplates });
  // If its code can't be had, the screen says so itself.
  await prepareScreen(first).catch(() => undefined);
  replaceWith(first);
}

/** Leads to the page that somebody begins on. What the system or browser shows at the start stays until that is there. */
export function Splash() {
  useEffect(() => void begin(), []);
  return null;
}
