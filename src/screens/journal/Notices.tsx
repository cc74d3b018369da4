import { Text, View } from 'react-native';

import { useStrings } from '../../i18n/index.ts';
import { useMain } from '../../state/main.ts';
import { useStyle } from '../../theme/index.ts';
import { StoryDetail } from '../../theme/sheets/StoryDetail.ts';
import { isBinned, type ShownJournal } from './shown.ts';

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

interface Props {
  journal: ShownJournal;
  /** Its moments are not on this device. */
  missing: boolean;
  /** The description stands elsewhere: where the line of moments begins. */
  onLine: boolean;
}

/** What there is to say before the first moment. */
export function Notices({ journal, missing, onLine }: Props) {
  const texts = useStrings();
  const styles = useStyle(StoryDetail);
  const offline = useMain(({ netState }) => netState === false);
  return (
    <View style={styles.notices}>
      {offline && missing && <OfflineBanner />}
      {!onLine && journal.description ? <Text style={styles.description}>{journal.description}</Text> : null}
      {isBinned(journal) && <Text style={styles.binned}>{texts.staysInTrash}</Text>}
      {journal.astate === 'blocked' && (
        <View style={styles.blocked}>
          <Text style={styles.blockedText}>{texts.blockNote}</Text>
        </View>
      )}
    </View>
  );
}
