import { View } from 'react-native';

import { Skeleton } from '../../components/loaders/Skeleton.tsx';
import { useStyle } from '../../theme/index.ts';
import { Moment } from '../../theme/sheets/Moment.ts';
import { StoryDetail } from '../../theme/sheets/StoryDetail.ts';

const rows = Array.from({ length: 12 }, (_, row) => row);

/** Moments that are on their way. */
export function MomentsSkeleton() {
  const styles = useStyle(StoryDetail);
  const { line, writer } = useStyle(Moment);
  return rows.map((row) => (
    <View key={row} style={line}>
      <View style={writer}>
        <Skeleton style={styles.ghostAuthor} />
      </View>
      <Skeleton style={styles.ghostCard} />
    </View>
  ));
}

/** A journal that is on its way. */
export function JournalSkeleton() {
  const styles = useStyle(StoryDetail);
  return (
    <View style={{ flex: 1, overflow: 'hidden' }}>
      <Skeleton style={styles.ghostCover} />
      <MomentsSkeleton />
    </View>
  );
}
