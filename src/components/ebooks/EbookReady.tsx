import { Text, View } from 'react-native';

import { useStrings } from '../../i18n/index.ts';
import { goTo } from '../../navigation/navigation.ts';
import { storyReducer, useStory } from '../../state/story.ts';
import { useStyle } from '../../theme/index.ts';
import { Touch } from '../buttons/Touch.tsx';
import { EbookBanners } from './bannerStyles.ts';

/** Offers to open the book that has just been made. */
export function EbookReady() {
  const texts = useStrings();
  const styles = useStyle(EbookBanners);
  const storyId = useStory(({ ebookReady }) => ebookReady);
  const ebook = useStory(({ currentEbook }) => currentEbook);
  const answer = () => storyReducer({ type: 'EBOOK_READY' });
  const open = () => {
    answer();
    if (storyId && ebook?.id) goTo('PdfViewer', { storyId, userId: ebook.userId ?? '' });
  };
  return (
    <View role="status" pointerEvents="box-none" style={[styles.place, styles.ready]}>
      {storyId && (
        <View style={styles.banner}>
          <Text style={styles.text}>{texts.ebookReady}</Text>
          <View style={styles.buttons}>
            <Touch onPress={open} style={styles.button}>
              <Text style={styles.label}>{texts.viewEbook}</Text>
            </Touch>
            <Touch onPress={answer} style={styles.button}>
              <Text style={styles.label}>{texts.close}</Text>
            </Touch>
          </View>
        </View>
      )}
    </View>
  );
}
