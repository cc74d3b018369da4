import { Linking } from 'react-native';

/** Leads to the app's page in the system's settings, where there is one. */
export const openSystemSettings: (() => Promise<void>) | undefined = () => Linking.openSettings();
