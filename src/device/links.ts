import * as Linking from 'expo-linking';

/** Only a browser shows an address. */
export const pageAddress = (): string => '/';

/** The address that the process was started with, if any. */
export const startAddress: string | null = Linking.getLinkingURL();

/** The address that the app was opened with, once. */
export function openedAddress(): string | null {
  const address = Linking.getLinkingURL();
  Linking.clearInitialURL();
  return address;
}

/** Tells of each address that the system hands to the running app. Gives what ends that. */
export function watchAddresses(tell: (address: string) => void): () => void {
  const subscription = Linking.addEventListener('url', ({ url }) => {
    // The system would name it as what opened the app, whenever the app is drawn anew.
    Linking.clearInitialURL();
    tell(url);
  });
  return () => subscription.remove();
}

/** Forgets the page's address, for when that page can't be shown. */
export const leavePage = (): void => undefined;

export const leaveTwin = (): boolean => false;

export const noteAddress = (_address: string): void => undefined;
