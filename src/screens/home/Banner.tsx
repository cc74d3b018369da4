import { Image } from 'expo-image';
import { useState } from 'react';
import { Text, View } from 'react-native';

import { Touch } from '../../components/buttons/Touch.tsx';
import { useStrings } from '../../i18n/index.ts';
import { goTo } from '../../navigation/navigation.ts';
import { ConfigContext } from '../../state/config.ts';
import { useStyle } from '../../theme/index.ts';
import { HOME } from '../../theme/pictures/home.ts';
import { useHomeTab } from './homeTab.ts';
import { HomeBanner } from './myStoriesStyles.ts';

/** Leads to the templates or the e-books, while the server's configuration says so. */
export function Banner() {
  const texts = useStrings();
  const styles = useStyle(HomeBanner);
  const openTab = useHomeTab();
  // What the server says only now shows from the next start on: it would push the journals down.
  const [config] = useState(() => ConfigContext.get().colorTheme);
  if (config.show_home_banner !== 'true') return null;
  const toTemplates = config.home_banner_navigation === '0';
  return (
    <Touch
      role="link"
      onPress={() => (toTemplates ? openTab('templates') : goTo('DashBoard', { screen: 'eBook' }))}
      style={styles.banner}
    >
      <View style={styles.words}>
        <Text style={styles.title}>{toTemplates ? texts.selectTempStart : texts.shareWorldTitle}</Text>
        <Text style={styles.place}>{toTemplates ? texts.templates : texts.createEbook}</Text>
      </View>
      <Image source={HOME.home_banner} accessibilityLabel="" contentFit="contain" style={styles.picture} />
    </Touch>
  );
}
