import { Platform } from 'react-native';

import type { Provider } from './accountsProvider';

/** Whose accounts people can sign in with here. Android phones know no Apple accounts. */
export const providers: readonly Provider[] =
  Platform.OS === 'android' ? ['facebook', 'google'] : ['facebook', 'google', 'apple'];

/** What a tab remembers while somebody is on a provider's page. */
export const AWAY = 'with a provider';
