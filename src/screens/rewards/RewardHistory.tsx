/*
 * Puts the star card and a heading above the list of rewards. Both are handed to RewardsHistory as
 * its header, so the list decides where they stand, and this screen holds no state and adds only
 * texts and styles.
 */
import { Text, View } from 'react-native';

import { Screen } from '../../components/screen/Screen.tsx';
import { StarHistory } from '../../components/stars/historyStyles.ts';
import { RewardsHistory } from '../../components/stars/RewardsHistory.tsx';
import { StarCard } from '../../components/stars/StarCard.tsx';
import { useStrings } from '../../i18n/index.ts';
import { useStyle } from '../../theme/index.ts';

/** How many stars somebody has, and how they came and went. */
export default function RewardHistory() {
  const texts = useStrings();
  const styles = useStyle(StarHistory);
  return (
    <Screen title={texts.rewardsHistory}>
      <RewardsHistory
        header={
          <View style={styles.top}>
            <StarCard />
            <Text role="heading" aria-level={2} style={styles.heading}>
              {texts.history}
            </Text>
          </View>
        }
      />
    </Screen>
  );
}
