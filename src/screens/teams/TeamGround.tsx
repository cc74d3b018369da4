import { Image } from 'expo-image';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import type { MyTeam } from '../../api/teams.ts';
import { OnPicture, Tint } from '../../components/background/useAppBackgroundColor.ts';
import { isTeamForAdults } from '../../lib/teamRoles.ts';
import { useStyle, useTheme } from '../../theme/index.ts';
import { teamBackgroundOf } from '../../theme/pickers.ts';
import { TeamHome } from './teamStyles.ts';

interface Props {
  team: Pick<MyTeam, 'selectedTeamBackground' | 'acccountType'> | undefined;
  children: ReactNode;
}

/** What the team has behind its cards. */
export function TeamGround({ team, children }: Props) {
  const styles = useStyle(TeamHome);
  const { darkMode } = useTheme();
  const { bg, bgcolor, dkbgcolor } = teamBackgroundOf(team?.selectedTeamBackground, team && isTeamForAdults(team));
  const color = darkMode ? dkbgcolor : bgcolor;
  return (
    <Tint value={color}>
      <View style={[styles.ground, { backgroundColor: color }]}>
        {bg && <Image source={bg} contentFit="cover" accessibilityLabel="" style={StyleSheet.absoluteFill} />}
        <OnPicture value={true}>{children}</OnPicture>
      </View>
    </Tint>
  );
}
