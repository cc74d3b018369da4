import { Platform } from 'react-native';

interface App {
  apple?: string;
  google?: string;
}

/** An app's page in the store of this device. */
export const storePage = ({ apple = '', google = '' }: App): string =>
  Platform.OS === 'ios'
    ? `https://apps.apple.com/app/${apple}`
    : `https://play.google.com/store/apps/details?id=${google}`;
