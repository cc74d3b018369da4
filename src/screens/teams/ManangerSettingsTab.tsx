import { Text, View } from 'react-native';

import type { MyTeam } from '../../api/teams.ts';
import { useStrings } from '../../i18n/index.ts';
import { useStyle } from '../../theme/index.ts';
import { BackgroundChoice } from './BackgroundChoice.tsx';
import { TeamHome } from './teamStyles.ts';

/** What somebody who runs a team for its owner may set: the background. */
export function ManangerSettingsTab({ team }: { team: MyTeam }) {
  const styles = useStyle(TeamHome);
  return (
    <View style={styles.panel}>
      <Text role="heading" aria-level={2} style={styles.panelTitle}>
        {useStrings().selectBackground}
      </Text>
      <BackgroundChoice team={team} />
    </View>
  );
}
