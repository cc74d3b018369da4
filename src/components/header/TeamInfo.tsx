import { Image } from 'expo-image';
import type { Ref } from 'react';
import { Text, View } from 'react-native';

import { useStrings } from '../../i18n/index.ts';
import { IMAGES } from '../../theme/images.ts';
import { useStyle } from '../../theme/index.ts';
import { BottomActionSheet } from '../sheets/BottomActionSheet.tsx';
import type { SheetHandle } from '../sheets/Sheet.tsx';
import { TeamSteps } from './teamStepsStyles.ts';

/** Explains in a few steps how a team is set up. */
export function TeamInfo({ refInfo }: { refInfo: Ref<SheetHandle> }) {
  const { getStartedThreeSteps } = useStrings();
  return (
    <BottomActionSheet scrolls actionSheetRef={refInfo} label={getStartedThreeSteps} customStyle={{ height: 'auto' }}>
      <TeamInfoModal />
    </BottomActionSheet>
  );
}

/** The steps alone, as the settings of a team show them before there is one. */
export function TeamInfoModal() {
  const styles = useStyle(TeamSteps);
  const texts = useStrings();
  const steps = [
    [IMAGES.personalize_sub_groups, `1. ${texts.teamhead1}`],
    [IMAGES.label_team, `2. ${texts.teamhead2}`],
    [IMAGES.manage_sub_groups, `3. ${texts.teamhead3}`],
    [IMAGES.add_manage_members, texts.optionalTeamhead4],
  ] as const;
  return (
    <View style={styles.panel}>
      <Text role="heading" aria-level={2} style={styles.title}>
        {texts.getStartedThreeSteps}
      </Text>
      <View style={styles.steps}>
        {steps.map(([picture, text]) => (
          <View key={text} style={styles.step}>
            <Image source={picture} accessibilityLabel="" contentFit="contain" style={styles.picture} />
            <Text style={styles.text}>{text}</Text>
          </View>
        ))}
      </View>
    </View>
  );
}
