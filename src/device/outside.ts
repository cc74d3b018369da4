import { Linking } from 'react-native';

import { systemPage } from './presenting';

/** Milliseconds in which something outside of the app comes up. */
const COMING = 500;

/** For what the system answers before it is there: opens it once, however often somebody presses meanwhile. */
export const openOnce = (open: () => Promise<unknown>): Promise<unknown> =>
  systemPage<unknown>(() => Promise.all([open(), new Promise((resolve) => setTimeout(resolve, COMING))]), undefined);

/** Opens an address outside of the app. */
export const openOutside = (address: string): Promise<unknown> => openOnce(() => Linking.openURL(address));
