import { Linking } from 'react-native';

/** What makes a text or a button lead to an address outside the app. */
export const linkTo = (address: string) => ({
  role: 'link' as const,
  // An address for which the device has no app leads nowhere, and there is nobody to tell about it.
  onPress: () => void Linking.openURL(address).catch((error: unknown) => console.warn(`Cannot open ${address}`, error)),
});
