import { Image } from 'expo-image';
import type { ReactElement } from 'react';
import { Text, View } from 'react-native';

import { dayOf } from '../../api/dates.ts';
import { useStarHistory, type RewardHistoryEntry } from '../../api/stars.ts';
import { useTimeText } from '../../api/timeText.ts';
import { fillText } from '../../i18n/fillText.ts';
import { useStrings, type Texts } from '../../i18n/index.ts';
import { IMAGES, type ImageName } from '../../theme/images.ts';
import { useStyle, useTheme } from '../../theme/index.ts';
import { AvatarComponent } from '../avatar/AvatarComponent.tsx';
import { PagedList } from '../lists/PagedList.tsx';
import { StarHistory } from './historyStyles.ts';

/** Where stars came from, and what they became. */
export function RewardsHistory({ header }: { header?: ReactElement }) {
  const texts = useStrings();
  return (
    <PagedList
      list={useStarHistory()}
      ghost="person"
      header={header}
      renderItem={(entry) => <HistoryRow entry={entry} />}
      empty={{ picture: 'five_stars', message: texts.earnStars }}
    />
  );
}

const signs: Partial<Record<RewardHistoryEntry['kind'], ImageName>> = {
  room: 'AR_icon',
  welcome: 'gift_icon',
  suggestion: 'magic_pen',
  prompts: 'ai_assisted',
};

function wordEntry({ kind, name }: RewardHistoryEntry, texts: Texts): string {
  switch (kind) {
    case 'joined':
      return `${name ?? ''} ${texts.joined}`;
    case 'theme':
    case 'gift':
      return `${name ?? ''} ${texts.redeemed}`;
    case 'room':
      return fillText(texts.galleryOf, { _: name ?? '' });
    case 'welcome':
      return texts.welcomeBonus;
    case 'suggestion':
      return texts.journlAssistant;
    case 'prompts':
      return texts.aiPrompts;
  }
}

function HistoryRow({ entry }: { entry: RewardHistoryEntry }) {
  const styles = useStyle(StarHistory);
  const texts = useStrings();
  const { accent } = useTheme();
  const { kind, name, image, stars, created } = entry;
  const day = useTimeText(() => dayOf(created));
  const sign = signs[kind];
  return (
    <View style={styles.row}>
      {sign ? (
        <View style={styles.sign}>
          <Image
            source={IMAGES[sign]}
            tintColor={kind === 'welcome' ? undefined : accent}
            accessibilityLabel=""
            contentFit="contain"
            style={styles.signIcon}
          />
        </View>
      ) : (
        <AvatarComponent name={name} source={image} size={40} />
      )}
      <View style={styles.what}>
        <Text style={styles.label}>{wordEntry(entry, texts)}</Text>
        <Text style={styles.when}>{day}</Text>
      </View>
      <Text style={[styles.stars, stars > 0 ? styles.came : styles.went]}>{stars > 0 ? stars : `−${-stars}`}</Text>
      <Image source={IMAGES.yellow_star} accessibilityLabel={texts.starLabel} style={styles.star} />
    </View>
  );
}
