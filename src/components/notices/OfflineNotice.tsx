import { Image } from 'expo-image';
import { useEffect, useState, useSyncExternalStore } from 'react';
import { Text, View } from 'react-native';

import { useStrings } from '../../i18n/index.ts';
import { navigation } from '../../navigation/navigation.ts';
import { useStyle } from '../../theme/index.ts';
import { HOME } from '../../theme/pictures/home.ts';
import { useInsets } from '../sheets/insets';
import { Notices } from './noticeStyles.ts';

/** Milliseconds in which everybody has read it. */
const READ = 4000;

const watchPages = (changed: () => void) => navigation.addListener('state', changed);
/** There, a cloud stands in the title bar. */
const isAtHome = () => {
  const name: string | undefined = navigation.isReady() ? navigation.getCurrentRoute()?.name : undefined;
  return name === 'HomeNavigator';
};

function Strip() {
  const styles = useStyle(Notices);
  const { NoInternetConnection } = useStrings();
  const { top } = useInsets();
  const atHome = useSyncExternalStore(watchPages, isAtHome);
  const [read, setRead] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setRead(true), READ);
    return () => clearTimeout(timer);
  }, []);
  if (read && atHome) return null;
  return (
    <View style={[styles.strip, read && styles.small, { marginTop: top }]}>
      <Image
        source={HOME.noInternetCloud}
        accessibilityLabel={read ? NoInternetConnection : ''}
        style={read ? styles.smallCloud : styles.cloud}
      />
      {!read && (
        <Text numberOfLines={1} style={styles.stripText}>
          {NoInternetConnection}
        </Text>
      )}
    </View>
  );
}

/** Hangs over the top of the page while there is no connection: in words at first, then as a small cloud. */
export function OfflineNotice({ isConnected }: { isConnected?: boolean | null }) {
  const { place } = useStyle(Notices);
  return (
    <View role="status" style={place}>
      {!isConnected && <Strip />}
    </View>
  );
}
