import { useEffect, useState, type ReactNode } from 'react';
import type { Animated } from 'react-native';
import { Text, View } from 'react-native';

import type { StoryPermissionFlags } from '../../api/permissions.ts';
import { HEADER_MIN_HEIGHT } from '../../app/constants.ts';
import { Touch } from '../../components/buttons/Touch.tsx';
import { Cover } from '../../components/journals/Cover.tsx';
import { Moving } from '../../components/sheets/Moving';
import { useInsets } from '../../components/sheets/insets';
import { goTo, hasScreen } from '../../navigation/navigation.ts';
import { useStyle } from '../../theme/index.ts';
import { StoryDetail } from '../../theme/sheets/StoryDetail.ts';
import type { ShownJournal } from './shown.ts';

/** The actions lie over the end of the cover. */
export const ACTIONS_RISE = 12;

/** How far the cover scrolls away, and how much of it stays. */
export function useHeaderHeights() {
  const { cover } = useStyle(StoryDetail);
  const { top } = useInsets();
  const least = Math.max(HEADER_MIN_HEIGHT, top + 48 + ACTIONS_RISE);
  return { least, distance: cover.height - least };
}

/** Names stand on one line, whatever was typed. */
export const withoutBreaks = (name: string | null | undefined) => (name ?? '').replace(/[\r\n]+/g, '');

interface Props {
  journal: ShownJournal;
  flags: StoryPermissionFlags;
  scrolled: Animated.Value;
  /** The row of actions. */
  children: ReactNode;
}

/** A journal's first page: its cover with title and owner. The actions rise over it like a sheet. */
export function JournalHeader({ journal, flags, scrolled, children }: Props) {
  const styles = useStyle(StoryDetail);
  const { largeImage, mediumImage } = journal.signedImage ?? {};
  const owner = journal.narevoUser;
  const names = [owner?.fullName, flags.journalSubgroup?.groupName].filter(Boolean).join(' • ');
  return (
    <View style={styles.header}>
      <View style={styles.cover}>
        <Cover
          journal={{ ...journal, signedImage: { mediumImage: largeImage ?? mediumImage ?? null } }}
          style={styles.coverPicture}
        />
      </View>
      <View style={styles.shade} />
      <FadingOnScroll scrolled={scrolled}>
        <View style={styles.titles}>
          <Text role="heading" aria-level={1} numberOfLines={2} style={styles.title}>
            {withoutBreaks(journal.name)}
          </Text>
          <Touch
            role="link"
            disabled={flags.isGuest || !owner?.id || !hasScreen('ProfileView')}
            onPress={() => owner?.id && goTo('ProfileView', { userId: owner.id })}
          >
            <Text style={styles.owner}>{names}</Text>
          </Touch>
        </View>
      </FadingOnScroll>
      <View style={styles.actions}>{children}</View>
    </View>
  );
}

/** There at the top of the page only. */
function FadingOnScroll({ scrolled, children }: { scrolled: Animated.Value; children: ReactNode }) {
  const [atTop, setAtTop] = useState(true);
  useEffect(() => {
    const listener = scrolled.addListener(({ value }) => setAtTop(value < 1));
    return () => scrolled.removeListener(listener);
  }, [scrolled]);
  return (
    <Moving from={{}} to={{ opacity: atTop ? 1 : 0 }} time={150} style={{ pointerEvents: atTop ? 'auto' : 'none' }}>
      {children}
    </Moving>
  );
}
