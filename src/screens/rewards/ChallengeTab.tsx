import { Image } from 'expo-image';
import clock from 'lucide-static/dist/esm/icons/clock.mjs';
import { Text, View } from 'react-native';

import { useFetchNarevoStar } from '../../api/stars.ts';
import { useTimeText } from '../../api/timeText.ts';
import { Screen } from '../../components/screen/Screen.tsx';
import { CardGround } from '../../components/stars/CardGround.tsx';
import { fillText, useStrings, type TextKey } from '../../i18n/index.ts';
import { IMAGES, type ImageName } from '../../theme/images.ts';
import { useStyle, useTheme } from '../../theme/index.ts';
import { icon } from '../../theme/pictures/icon.ts';
import { ChallengeStyles } from './challengeStyles.ts';
import { calculateRemainingTime, wordRemaining, type Period } from './periods.ts';

interface Challenge {
  type: Period;
  label: TextKey;
  sign: ImageName;
  title: TextKey;
  description: TextKey;
  reward: number;
}

const challenges: Challenge[] = [
  {
    type: 'daily',
    label: 'dailyChallenge',
    sign: 'orange_like',
    title: 'momentChallenge',
    description: 'momentChallengeNote',
    reward: 2,
  },
  {
    type: 'weekly',
    label: 'weeklyChallenge',
    sign: 'weekly_icon',
    title: 'shareChallenge',
    description: 'shareChallengeNote',
    reward: 5,
  },
  {
    type: 'monthly',
    label: 'monthlyChallenge',
    sign: 'monthly_icon',
    title: 'journalChallenge',
    description: 'journalChallengeNote',
    reward: 10,
  },
];

/** What brings stars, and until when. */
export function ChallengeTab() {
  const styles = useStyle(ChallengeStyles);
  const texts = useStrings();
  const { balance } = useFetchNarevoStar();
  return (
    <Screen scrolls>
      <View style={styles.card}>
        <CardGround />
        <View>
          <View style={styles.balance}>
            <Text style={styles.count}>{Math.floor(balance)}</Text>
            <Image source={IMAGES.invite_star} accessibilityLabel="" style={styles.bigStar} />
          </View>
          <Text style={styles.caption}>{texts.rewardsPointsChallenge}</Text>
        </View>
      </View>
      {challenges.map(({ type, label, sign, title, description, reward }) => (
        <View key={type}>
          <View style={styles.section}>
            <Text role="heading" aria-level={2} style={styles.period}>
              {texts[label]}
            </Text>
            <RemainingCounter type={type} showDays={type !== 'daily'} />
          </View>
          <View style={styles.challenge}>
            <Image source={IMAGES[sign]} accessibilityLabel="" style={styles.sign} />
            <View style={styles.words}>
              <Text style={styles.title}>{texts[title]}</Text>
              <Text style={styles.text}>{texts[description]}</Text>
            </View>
            <View style={styles.reward}>
              <Image source={IMAGES.invite_star} accessibilityLabel={texts.starLabel} style={styles.star} />
              <Text style={styles.times}>x {reward}</Text>
            </View>
          </View>
        </View>
      ))}
    </Screen>
  );
}

/** What is left of a period. */
function RemainingCounter({ type, showDays }: { type: Period; showDays: boolean }) {
  const { ends, clockIcon, left } = useStyle(ChallengeStyles);
  const { accent } = useTheme();
  const { endsIn } = useStrings();
  const remaining = useTimeText(() => wordRemaining(calculateRemainingTime(type), showDays));
  return (
    <View style={ends}>
      <Image source={icon(clock, accent)} accessibilityLabel="" style={clockIcon} />
      <Text style={left}>{fillText(endsIn, { _: remaining })}</Text>
    </View>
  );
}
