/*
 * Draws the top row of the home screen from the main state, where the grid setting, the connection
 * and the kind of account decide which buttons appear. Pressing the grid button writes the setting
 * to storage and then to that state, which draws the row anew. The other buttons open a page or
 * show a failure and keep nothing here.
 */
import { Image } from 'expo-image';
import { Text, View } from 'react-native';

import { env } from '../../device/config.ts';
import { useStrings } from '../../i18n/index.ts';
import { showFailure } from '../../messages/showFailure.ts';
import { goTo } from '../../navigation/navigation.ts';
import { kept } from '../../state/kept.ts';
import { mainReducer, useMain } from '../../state/main.ts';
import { useStyle } from '../../theme/index.ts';
import { HOME } from '../../theme/pictures/home.ts';
import { Touch } from '../buttons/Touch.tsx';
import { Header } from './headerStyles.ts';
import { useSearchHint } from './searchHint.ts';
import { SearchIcon } from './SearchIcon.tsx';
import { useUnread } from './unread.ts';

/** The bar of the home screen: logo, the way to the search, the look of the journal list, notifications. */
export function HomeRow() {
  const styles = useStyle(Header);
  const texts = useStrings();
  const hint = useSearchHint(251, Number(styles.searchHint.fontSize), 2);
  // Only a `netState` of exactly true counts as online, so an unknown connection shows the cloud.
  // A child's account has no bell when online but still gets the cloud when offline.
  const { grid, online, child } = useMain(({ grid, netState, awsUser }) => ({
    grid,
    online: netState === true,
    child: awsUser?.acccountType === 'child',
  }));

  const toggleGrid = async () => {
    // The setting is stored before the state changes; if storing fails, the list keeps its present
    // look.
    await kept.grid.set(!grid);
    mainReducer({ type: 'GRID', grid: !grid });
  };

  return (
    <View style={[styles.rowContainer, styles.homeRow]}>
      <Image
        source={env === 'DEV' ? HOME.logo_dev : HOME.logo}
        accessibilityLabel="Narevo"
        contentFit="contain"
        style={styles.logoImg}
      />
      <View style={styles.searchPlace}>
        <Touch role="link" hitSlop={4} onPress={() => goTo('Search')} style={styles.searchContainer}>
          <SearchIcon />
          <Text numberOfLines={2} maxFontSizeMultiplier={1.2} style={styles.searchHint}>
            {hint}
          </Text>
        </Touch>
      </View>
      <Touch aria-label={texts.gridView} aria-pressed={grid} onPress={toggleGrid} style={styles.control}>
        <HomeIcon name={grid ? 'cardFrame' : 'cardGrid'} />
      </Touch>
      {online ? (
        !child && <Bell />
      ) : (
        <Touch aria-label={texts.NoInternetConnection} onPress={() => showFailure('offline')} style={styles.control}>
          <Image source={HOME.noInternetCloud} accessibilityLabel="" style={styles.backIcon} />
        </Touch>
      )}
    </View>
  );
}

export function Bell() {
  const styles = useStyle(Header);
  const { Notification } = useStrings();
  // With 3 unread the label ends in ", 3" and the badge shows; with 0 both are left out. The badge
  // itself carries no number, so the label is where the count can be learnt.
  const unread = useUnread();
  return (
    <Touch
      role="link"
      aria-label={unread ? `${Notification}, ${unread}` : Notification}
      onPress={() => goTo('NotificationList')}
      style={styles.control}
    >
      <HomeIcon name="notificationIcon" />
      {unread ? <View style={styles.badge} /> : null}
    </Touch>
  );
}

/**
 * The icon is named as empty because the button around it already says what it does.
 */
function HomeIcon({ name }: { name: 'cardFrame' | 'cardGrid' | 'notificationIcon' }) {
  const { homeIcon } = useStyle(Header);
  return <Image source={HOME[name]} accessibilityLabel="" tintColor={homeIcon.tintColor} style={homeIcon} />;
}
