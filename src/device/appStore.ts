import Constants from 'expo-constants';
import { Platform } from 'react-native';

import { APP_STORE_URL, PLAY_STORE_URL } from './config.ts';
import { openOutside } from './outside.ts';

/** The version that came from the store; a browser always has the newest one, and gives "". */
export const installedVersion = (): string => Constants.expoConfig?.version ?? '';

export const openStore = (): Promise<unknown> => openOutside(Platform.OS === 'ios' ? APP_STORE_URL : PLAY_STORE_URL);
