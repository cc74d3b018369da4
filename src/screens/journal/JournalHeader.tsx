import { useEffect, useState, type ReactNode } from 'react';
import type { Animated } from 'react-native';
import { Text, View } from 'react-native';

import type { StoryPermissionFlags } from '../../api/permissions.ts';
import { coverTintOf } from '../../components/avatar/initials.ts';
import { Touch } from '../../components/buttons/Touch.tsx';
import { Cover, useCoverAddress } from '../../components/journals/Cover.tsx';
import { useInsets } from '../../components/sheets/insets';
import { Moving } from '../../components/sheets/Moving';
import { HEADER_MIN_HEIGHT } from '../../device/window.ts';
import { goTo, useParams } from '../../navigation/navigation.ts';
import { useStyle } from '../../theme/index.ts';
import { StoryDetail } from '../../theme/sheets/StoryDetail.ts';
import { useFrame } from '../../theme/sizes.ts';
import type { ShownJournal } from './shown.ts';

/** The actions lie over the end of the cover. */
export const ACTIONS_RISE = 12;

/** How wide a cover stands on the shelf, in points. */
export const shelf = 240;

/** How far the cover scrolls away, and how much of it stays. */
export function useHeaderHeights(low = false) {
  const styles = useStyle(StoryDetail);
  const { top } = useInsets();
  const least = Math.max(HEADER_MIN_HEIGHT, top + 48 + ACTIONS_RISE);
  const { height } = low ? styles.lowHeader : styles.header;
  return { least, distance: height - styles.cover.bottom - least };
}

/** Names stand on one line, whatever was typed. */
export const withoutBreaks = (name: string | null | undefined) => (name ?? '').replace(/[\r\n]+/g, '');

interface Props {
  journal: ShownJournal;
  scrolled: Animated.Value;
  /** What the cover says while the page is at its top. */
  titles: ReactNode;
  /** Phones give the cover less room. */
  low?: boolean;
  /** The row of actions. */
  children: ReactNode;
}

/** A journal's first page: its cover with what it says. The actions rise over it like a sheet. */
export function JournalHeader({ journal, scrolled, titles, low = false, children }: Props) {
  const styles = useStyle(StoryDetail);
  const { localImage = null } = useParams('NewStoryDetailsContainer');
  const { id, signedImage } = journal;
  const known = useCoverAddress(journal);
  // A journal that the server doesn't have yet has only what the page before knew.
  const cover = known ?? (signedImage === undefined ? localImage : null);
  const covered = { id, signedImage: { mediumImage: cover } };
  const { width, height } = useFrame();
  return (
    <View style={[styles.header, low && styles.lowHeader]}>
      <View style={styles.cover}>
        {/* The copy that stands on the shelf is here at once, and stays until the large one has come. */}
        <Cover
          journal={covered}
          place={shelf}
          atOnce
          style={[
            styles.coverPicture,
            !cover && !journal.waiting && [styles.blankCover, { backgroundColor: coverTintOf(id)[1] }],
          ]}
        />
        {cover && <Cover journal={covered} place={Math.max(width, height * 0.5)} style={styles.coverAbove} />}
      </View>
      <View style={styles.shade} />
      <FadingOnScroll scrolled={scrolled}>{titles}</FadingOnScroll>
      <View style={styles.actions}>{children}</View>
    </View>
  );
}

/** The journal's name and its owner, in the middle of the cover. */
export function Titles({ journal, flags }: { journal: ShownJournal; flags: StoryPermissionFlags }) {
  const styles = useStyle(StoryDetail);
  const owner = journal.narevoUser;
  const names = [owner?.fullName, flags.journalSubgroup?.groupName].filter(Boolean).join(' • ');
  return (
    <View style={styles.titles}>
      <Text role="heading" aria-level={1} numberOfLines={2} style={styles.title}>
        {withoutBreaks(journal.name)}
      </Text>
      <Touch
        role="link"
        aria-hidden={!names}
        disabled={flags.isGuest || !owner?.id}
        onPress={() => owner?.id && goTo('ProfileView', { userId: owner.id })}
        style={{ maxWidth: '95%' }}
      >
        <Text numberOfLines={1} style={styles.owner}>
          {names}
        </Text>
      </Touch>
    </View>
  );
}

/** There at the top of the page only. */
function FadingOnScroll({ scrolled, children }: { scrolled: Animated.Value; children: ReactNode }) {
  const { overCover } = useStyle(StoryDetail);
  const [atTop, setAtTop] = useState(true);
  useEffect(() => {
    const listener = scrolled.addListener(({ value }) => setAtTop(value < 1));
    return () => scrolled.removeListener(listener);
  }, [scrolled]);
  return (
    <Moving
      from={{}}
      to={{ opacity: atTop ? 1 : 0 }}
      time={150}
      style={[overCover, { pointerEvents: atTop ? 'box-none' : 'none' }]}
    >
      {children}
    </Moving>
  );
}
