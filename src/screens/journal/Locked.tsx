import { Image } from 'expo-image';
import { Text, View } from 'react-native';

import { useRequest } from '../../api/requests.ts';
import MainButton from '../../components/buttons/MainButton.tsx';
import { Screen } from '../../components/screen/Screen.tsx';
import { useStrings } from '../../i18n/index.ts';
import { useMain } from '../../state/main.ts';
import { IMAGES } from '../../theme/images.ts';
import { useStyle } from '../../theme/index.ts';
import { Page } from '../../theme/sheets/Page.ts';
import { withoutBreaks } from './JournalHeader.tsx';
import { OfflineBanner } from './Notices.tsx';
import type { ShownJournal } from './shown.ts';

/** Stands in place of a journal that the person may not read, and lets them ask for it. */
export function Locked({ journal }: { journal: ShownJournal }) {
  const texts = useStrings();
  const styles = useStyle(Page);
  const offline = useMain(({ netState }) => netState === false);
  const { asked, ask } = useRequest(journal, 'read');
  return (
    <Screen title={withoutBreaks(journal.name) || texts.journal}>
      <View style={styles.instead}>
        <Image source={IMAGES.restrictedLock} accessibilityLabel="" contentFit="contain" style={styles.picture} />
        {/* It tells to ask. Its room stays, so that the button does. */}
        <Text aria-hidden={asked} style={[styles.message, asked && { opacity: 0 }]}>
          {texts.restrictedPrivateNote}
        </Text>
        {offline ? (
          <OfflineBanner />
        ) : (
          <MainButton title={asked ? texts.requestSent : texts.requestRead} disabled={asked} onPress={ask} />
        )}
      </View>
    </Screen>
  );
}

/** Stands in place of a journal that is no longer there, or never was. */
export function Gone() {
  const texts = useStrings();
  const styles = useStyle(Page);
  return (
    <Screen title={texts.journal}>
      <View style={styles.instead}>
        <Image source={IMAGES.image_404} accessibilityLabel="" contentFit="contain" style={styles.picture} />
        <Text style={styles.message}>{texts.story404}</Text>
      </View>
    </Screen>
  );
}
