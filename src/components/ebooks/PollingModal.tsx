import { Image } from 'expo-image';
import { Text, View } from 'react-native';

import { useStrings } from '../../i18n/index.ts';
import { useStory } from '../../state/story.ts';
import { IMAGES } from '../../theme/images.ts';
import { useStyle } from '../../theme/index.ts';
import { EbookBanners } from './bannerStyles.ts';

/** Tells above every page that a book is being made. */
export function PollingModal() {
  const texts = useStrings();
  const styles = useStyle(EbookBanners);
  const making = useStory(({ processing }) => processing);
  return (
    <View role="status" pointerEvents="none" style={[styles.place, styles.making]}>
      {making && (
        <View style={[styles.banner, styles.row]}>
          <Image source={IMAGES.loader_gif} accessibilityLabel="" contentFit="contain" style={styles.picture} />
          <Text style={styles.text}>{texts.ebookinprogress}</Text>
        </View>
      )}
    </View>
  );
}
