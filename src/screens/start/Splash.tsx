import { useEffect } from 'react';

import { receiveAddress } from '../../app/intake.ts';
import { enterSession } from '../../app/session.ts';
import { TEMPLATES } from '../../api/templates.ts';
import { openedAddress } from '../../device/links';
import { storage } from '../../device/storage.ts';
import { placeOf } from '../../navigation/addresses.ts';
import { replaceWith } from '../../navigation/navigation.ts';
import { MainContext } from '../../state/main.ts';
import { firstScreen } from './firstScreen.ts';

/** Pages to which a provider's sign-in page leads back, with a session that the device doesn't know yet. */
const signInPages = new Set(['PreAuthScreen', 'LoginScreen', 'SignupScreen']);

async function begin(): Promise<void> {
  const address = openedAddress();
  const signedIn = () => MainContext.get().awsUser !== null;
  const place = address?.startsWith('http') ? placeOf(new URL(address).pathname) : undefined;
  if (!signedIn() && place && signInPages.has(place.name) && (await enterSession()) === 'signedIn') return;
  receiveAddress(address);
  const [introViewed, guestTemplates] = await Promise.all([storage.get('introViewed'), storage.get(TEMPLATES)]);
  replaceWith(firstScreen({ signedIn: signedIn(), introViewed, guestTemplates }));
}

/** Leads to the page that somebody begins on. What the system or browser shows at the start stays until that is there. */
export function Splash() {
  useEffect(() => {
    begin().catch((error: unknown) => {
      console.error('Nothing can be remembered on this device.', error);
      replaceWith('PreAuthScreen');
    });
  }, []);
  return null;
}
