import { Image } from 'expo-image';
import type { ReactNode } from 'react';
import { Animated, Text, View } from 'react-native';

import { getPermissionAttributes, type StoryPermissionFlags } from '../../api/permissions.ts';
import { IconButton } from '../../components/buttons/IconButton.tsx';
import { Touch } from '../../components/buttons/Touch.tsx';
import { goBack } from '../../components/header/BackButton.tsx';
import { shareJournal } from '../../components/sharing/shareJournal.ts';
import { useInsets } from '../../components/sheets/insets';
import type { Picture } from '../../device/picture.ts';
import { PermissionEnum } from '../../graphql/enums.ts';
import { useRightToLeft, useStrings } from '../../i18n/index.ts';
import { showToast } from '../../messages/toast.ts';
import { IMAGES } from '../../theme/images.ts';
import { useStyle } from '../../theme/index.ts';
import { StoryDetail } from '../../theme/sheets/StoryDetail.ts';
import { ACTIONS_RISE, useHeaderHeights, withoutBreaks } from './JournalHeader.tsx';
import { offerMore } from './more.ts';
import type { ShownJournal } from './shown.ts';

interface Props {
  journal: ShownJournal;
  flags: StoryPermissionFlags;
  scrolled: Animated.Value;
  /** The cover is a low one. */
  low?: boolean;
  /** Says what the person may do here. */
  badge: boolean;
  onReport: () => void;
  /** Buttons before the menu. */
  children?: ReactNode;
}

/** Lies over the cover, and stays while it scrolls away: then it also says which journal this is. */
export function TopBar({ journal, flags, scrolled, low = false, badge, onReport, children }: Props) {
  const texts = useStrings();
  const styles = useStyle(StoryDetail);
  const { top } = useInsets();
  const { least, distance } = useHeaderHeights(low);
  const shown = scrolled.interpolate({ inputRange: [0, distance / 2], outputRange: [0, 1], extrapolate: 'clamp' });
  const raised = scrolled.interpolate({ inputRange: [0, distance], outputRange: [8, 0], extrapolate: 'clamp' });
  return (
    <View style={[styles.bar, { height: least - ACTIONS_RISE, paddingTop: top }]}>
      <BackFromCover />
      {badge && !flags.isOwner && <Capsule flags={flags} />}
      <Animated.Text
        aria-hidden
        numberOfLines={1}
        style={[styles.barTitle, { opacity: shown, transform: [{ translateY: raised }] }]}
      >
        {withoutBreaks(journal.name)}
      </Animated.Text>
      <View style={styles.barEnd}>
        {children}
        {!flags.isEO && (
          <Disc
            icon={IMAGES.dark_dots}
            label={texts.moreOptions}
            onPress={async () => (await offerMore(journal)) === 'report' && onReport()}
          />
        )}
      </View>
    </View>
  );
}

export function BackFromCover() {
  const { back } = useStrings();
  const turned = useRightToLeft();
  return (
    <IconButton
      icon={IMAGES.back_icon_white}
      label={back}
      onPress={goBack}
      iconStyle={{ transform: [{ scaleX: turned ? -1 : 1 }] }}
    />
  );
}

/** Shows a journal in the room around the person. */
export function RoomButton({ onPress }: { onPress: () => unknown }) {
  const texts = useStrings();
  const styles = useStyle(StoryDetail);
  return (
    <Disc icon={IMAGES.AR_icon} label={`${texts.arView} ${texts.beta}`} onPress={onPress}>
      <Text numberOfLines={1} style={styles.beta}>
        {texts.beta}
      </Text>
    </Disc>
  );
}

export function ShareButton({ journal, flags }: Pick<Props, 'journal' | 'flags'>) {
  const texts = useStrings();
  if (!flags.shareCondition || flags.isGuest) return null;
  return <Disc icon={IMAGES.ShareIcon} label={texts.share} onPress={() => shareJournal(journal)} />;
}

interface DiscProps {
  testID?: string;
  icon: Picture;
  label: string;
  onPress?: () => unknown;
  /** The page's main action, in its colour. */
  main?: boolean;
  children?: ReactNode;
}

/** A button on a white disc, which can be seen on every photo. */
export function Disc({ testID, icon, label, onPress, main = false, children }: DiscProps) {
  const styles = useStyle(StoryDetail);
  return (
    <Touch testID={testID} aria-label={label} onPress={onPress ?? null} style={styles.button}>
      <View style={[styles.disc, main && styles.mainDisc]}>
        <Image source={icon} accessibilityLabel="" style={{ width: 20, height: 20 }} />
      </View>
      {children}
    </Touch>
  );
}

function Capsule({ flags }: { flags: StoryPermissionFlags }) {
  const styles = useStyle(StoryDetail);
  const permission =
    (flags.isEditor && PermissionEnum.EDIT_STORYBOOK) ||
    (flags.isContributor && PermissionEnum.WRITE_BOOK) ||
    (flags.isReader && PermissionEnum.READ_STORYBOOK);
  if (!permission) return null;
  const { title, color, text1, text2 } = getPermissionAttributes(permission);
  return (
    <Touch
      onPress={() => showToast({ type: 'success', position: 'bottom', text1, text2, visibilityTime: 3500 })}
      style={[styles.capsule, { backgroundColor: color }]}
    >
      <Text style={styles.capsuleText}>{title}</Text>
    </Touch>
  );
}
