/*
 * Draws the card with the prize and, below it, a ranked list of people with their stars. The user
 * comes from the main store, the reward from the configuration and the balance from
 * useFetchNarevoStar. One entry is made of user and balance, and ranked gives it its place. The
 * rows would also take a longer list, with medals for the first three ranks and a ground of its
 * own for the user's row.
 */
import { Image } from 'expo-image';
import { Text, View } from 'react-native';

import { useFetchNarevoStar } from '../../api/stars.ts';
import { AvatarComponent } from '../../components/avatar/AvatarComponent.tsx';
import { Screen } from '../../components/screen/Screen.tsx';
import { CardGround } from '../../components/stars/CardGround.tsx';
import { fillText, useStrings } from '../../i18n/index.ts';
import { useConfig } from '../../state/config.ts';
import { useMain } from '../../state/main.ts';
import { IMAGES } from '../../theme/images.ts';
import { useStyle } from '../../theme/index.ts';
import { ChallengeStyles } from './challengeStyles.ts';
import { ranked } from './periods.ts';

/**
 * Found by rank minus one: rank 1 takes the first. Rank 4 finds nothing here and is written as a
 * number.
 */
const medals = [IMAGES.rank_one, IMAGES.rank_two, IMAGES.rank_three];

/** Who has the most stars. Nobody sees the balance of somebody else, so each is alone here for now. */
export function LeaderboardTab() {
  const styles = useStyle(ChallengeStyles);
  const texts = useStrings();
  const me = useMain(({ awsUser }) => awsUser);
  const reward = useConfig(({ configApi }) => configApi?.leaderBoardReward);
  const { balance } = useFetchNarevoStar();
  // Without a user the list stays empty and only the card is seen. A single entry gets rank 1, but
  // with 0 stars its row shows the number and no medal.
  const entries = ranked(me ? [{ id: me.id, name: me.fullName ?? '', balance }] : []);
  return (
    <Screen scrolls>
      <View style={styles.card}>
        <CardGround />
        <View style={styles.words}>
          <View style={styles.balance}>
            <Text style={styles.prize}>{fillText(texts.win, { _: typeof reward === 'number' ? reward : '' })}</Text>
            <Image source={IMAGES.invite_star} accessibilityLabel={texts.starLabel} style={styles.bigStar} />
          </View>
          <Text style={styles.caption}>{texts.highestStar}</Text>
        </View>
        <Image source={IMAGES.trophy} accessibilityLabel="" contentFit="contain" style={styles.trophy} />
      </View>
      <View role="list" style={{ paddingTop: 16 }}>
        {entries.map(({ id, name, balance: stars, rank }) => (
          <View key={id} role="listitem" style={[styles.person, id === me?.id && styles.me]}>
            <View style={styles.rank}>
              {stars > 0 && medals[rank - 1] ? (
                <Image source={medals[rank - 1]} accessibilityLabel={String(rank)} style={styles.medal} />
              ) : (
                <Text style={styles.text}>{rank}</Text>
              )}
            </View>
            <AvatarComponent name={name} size={36} />
            <Text numberOfLines={1} style={styles.name}>
              {name}
            </Text>
            <Text style={styles.times}>+ {stars}</Text>
            <Image source={IMAGES.invite_star} accessibilityLabel={texts.starLabel} style={styles.star} />
          </View>
        ))}
      </View>
    </Screen>
  );
}
