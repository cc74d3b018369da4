import { Image } from 'expo-image';
import { useRef } from 'react';
import { Text, View } from 'react-native';

import { useFetchNarevoStar } from '../../api/stars.ts';
import { useStrings } from '../../i18n/index.ts';
import { IMAGES } from '../../theme/images.ts';
import { useStyle } from '../../theme/index.ts';
import { GreyLabel } from '../buttons/Invite.tsx';
import { Touch } from '../buttons/Touch.tsx';
import { InviteEarn } from '../sharing/InviteEarn.tsx';
import type { SheetHandle } from '../sheets/Sheet.tsx';
import { CardGround } from './CardGround.tsx';
import { gotoRewardsFAQs } from './gotoRewardsFAQs.ts';
import { StarCardStyles } from './starStyles.ts';

/** How many stars somebody has, what they are good for, and how to get more. */
export function StarCard() {
  const texts = useStrings();
  const styles = useStyle(StarCardStyles);
  const { balance } = useFetchNarevoStar();
  const invite = useRef<SheetHandle>(null);
  return (
    <View style={styles.card}>
      <CardGround />
      <View style={styles.top}>
        <View style={{ flexShrink: 1 }}>
          <View style={styles.balance}>
            <Text style={styles.count}>{Math.floor(balance)}</Text>
            <Image source={IMAGES.invite_star} accessibilityLabel="" contentFit="contain" style={styles.star} />
          </View>
          <Text style={styles.caption}>{texts.rewardsPoints}</Text>
        </View>
        <Touch role="link" onPress={() => gotoRewardsFAQs()} style={styles.link}>
          <Text style={styles.linkText}>{texts.readFaqs}</Text>
        </Touch>
      </View>
      <View style={styles.band}>
        <GreyLabel onInvite={() => invite.current?.show()} />
      </View>
      <InviteEarn bottomSheet={invite} />
    </View>
  );
}
