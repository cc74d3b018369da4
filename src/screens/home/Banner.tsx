import { Image } from 'expo-image';

import { Touch } from '../../components/buttons/Touch.tsx';
import { useStrings } from '../../i18n/index.ts';
import { goTo } from '../../navigation/navigation.ts';
import { useConfig } from '../../state/config.ts';
import { useStyle, useTheme } from '../../theme/index.ts';
import { HomeBanner } from '../../theme/sheets/MyStories.ts';
import { useHomeTab } from './homeTab.ts';

/** A picture that leads to the templates or the e-books, while the server's configuration has one. */
export function Banner() {
  const texts = useStrings();
  const styles = useStyle(HomeBanner);
  const { darkMode } = useTheme();
  const openTab = useHomeTab();
  const config = useConfig(({ configApi }) => configApi);
  const picture = config?.home_banner_images?.[darkMode ? 'dark' : 'light'];
  if (config?.show_home_banner !== 'true' || !picture) return null;
  const toTemplates = config.home_banner_navigation === '0';
  return (
    <Touch
      role="link"
      aria-label={toTemplates ? texts.templates : texts.createEbook}
      onPress={() => (toTemplates ? openTab('templates') : goTo('DashBoard', { screen: 'eBook' }))}
      style={styles.banner}
    >
      <Image source={picture} accessibilityLabel="" contentFit="contain" style={styles.picture} />
    </Touch>
  );
}
