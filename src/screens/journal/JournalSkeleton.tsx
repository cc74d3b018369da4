import { View } from 'react-native';

import { Cover } from '../../components/journals/Cover.tsx';
import { Skeleton } from '../../components/loaders/Skeleton.tsx';
import { useInsets } from '../../components/sheets/insets';
import { useStyle } from '../../theme/index.ts';
import { Moment } from '../../theme/sheets/Moment.ts';
import { StoryDetail } from '../../theme/sheets/StoryDetail.ts';
import { ACTIONS_RISE, shelf, useHeaderHeights } from './JournalHeader.tsx';
import { Mark } from './Line.tsx';
import { BackFromCover } from './TopBar.tsx';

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
      <Mark />
      <MomentsSkeleton />
    </View>
  );
}

/** The same under the cover that the page before has shown. */
export function CoveredSkeleton({ cover }: { cover: string }) {
  const styles = useStyle(StoryDetail);
  const { least } = useHeaderHeights();
  const { top } = useInsets();
  return (
    <View style={{ flex: 1, overflow: 'hidden' }}>
      <View style={[styles.bar, { height: least - ACTIONS_RISE, paddingTop: top }]}>
        <BackFromCover />
      </View>
      <View style={styles.header}>
        <View style={styles.cover}>
          <Cover journal={{ signedImage: { mediumImage: cover } }} place={shelf} atOnce style={styles.coverPicture} />
        </View>
        <View style={styles.shade} />
        <View style={styles.actions} />
      </View>
      <Mark />
      <MomentsSkeleton />
    </View>
  );
}
