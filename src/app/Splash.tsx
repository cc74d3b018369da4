import { useEffect } from 'react';

import { openedAddress } from '../device/links';
import { replaceWith } from '../navigation/navigation.ts';
import { receiveAddress } from './intake.ts';
import { findFirstScreen } from './start.ts';

/** Leads to the right page whoever comes by an address that the app didn't expect, or from an error. */
export function Splash() {
  useEffect(() => {
    receiveAddress(openedAddress());
    void findFirstScreen().then(replaceWith);
  }, []);
  return null;
}
