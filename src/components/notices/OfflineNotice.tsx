import { Image } from 'expo-image';
import { Text, View } from 'react-native';
import { useStrings } from '../../i18n/index.ts';
import { useStyle } from '../../theme/index.ts';
import { IMAGES } from '../../theme/images.ts';
import { Notices } from './noticeStyles.ts';
import { useInsets } from '../sheets/insets';

/** The line at the top of the app while there is no connection. */
export function OfflineNotice({ isConnected }: { isConnected?: boolean | null }) {
  const styles = useStyle(Notices);
  const { NoInternetConnection } = useStrings();
  const { top } = useInsets();
  // The page below leaves room for the system's bar at the top. The line lies in that room, too.
  const inset = { paddingTop: top + 4, marginBottom: -top };
  return (
    <View role="status" style={styles.place}>
      {!isConnected && (
        <View style={[styles.strip, inset]}>
          <Image source={IMAGES.noInternetCloud} accessibilityLabel="" style={styles.cloud} />
          <Text numberOfLines={1} style={styles.stripText}>
            {NoInternetConnection}
          </Text>
        </View>
      )}
    </View>
  );
}
