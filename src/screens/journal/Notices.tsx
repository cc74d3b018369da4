import { Text, View } from 'react-native';

import { useStrings } from '../../i18n/index.ts';
import { useMain } from '../../state/main.ts';
import { useStyle } from '../../theme/index.ts';
import { StoryDetail } from '../../theme/sheets/StoryDetail.ts';
import type { ShownJournal } from './shown.ts';

/** Nothing of the journal is on this device, and there is no network to fetch it. */
export function OfflineBanner() {
  const texts = useStrings();
  const styles = useStyle(StoryDetail);
  return (
    <View role="status" style={styles.offline}>
      <Text style={styles.offlineTitle}>{texts.offlineBannerTitle}</Text>
      <Text style={styles.offlineNote}>{texts.offlineBannerNote}</Text>
    </View>
  );
}

/** What there is to say before the first moment, also that the moments are `missing` on this device. */
export function Notices({ journal, missing }: { journal: ShownJournal; missing: boolean }) {
  const texts = useStrings();
  const styles = useStyle(StoryDetail);
  const offline = useMain(({ netState }) => netState === false);
  return (
    <View style={styles.notices}>
      {offline && missing && <OfflineBanner />}
      {journal.description ? <Text style={styles.description}>{journal.description}</Text> : null}
      {journal.astate === 'blocked' && (
        <View style={styles.blocked}>
          <Text style={styles.blockedText}>{texts.blockNote}</Text>
        </View>
      )}
    </View>
  );
}
