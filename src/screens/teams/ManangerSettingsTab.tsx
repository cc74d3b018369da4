import { View } from 'react-native';

import type { MyTeam } from '../../api/teams.ts';
import { useStyle } from '../../theme/index.ts';
import { BackgroundChoice } from './BackgroundChoice.tsx';
import { TeamHome } from './teamStyles.ts';

/** What somebody who runs a team for its owner may set: the background. */
export const ManangerSettingsTab = ({ team }: { team: MyTeam }) => (
  <View style={useStyle(TeamHome).panel}>
    <BackgroundChoice team={team} />
  </View>
);
