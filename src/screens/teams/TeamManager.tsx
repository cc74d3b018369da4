import { Text } from 'react-native';

import { useTeamsData } from '../../api/teams.ts';
import { TextButton } from '../../components/header/TextButton.tsx';
import { Screen } from '../../components/screen/Screen.tsx';
import { useStrings } from '../../i18n/index.ts';
import { goTo, useParams } from '../../navigation/navigation.ts';
import { useStyle } from '../../theme/index.ts';
import { CoParentsList } from './CoParentsList.tsx';
import { TeamsSettingsStyle } from './teamStyles.ts';

/** Those who help with a team. */
export default function TeamManager() {
  const texts = useStrings();
  const styles = useStyle(TeamsSettingsStyle);
  const { teamId } = useParams('TeamManager');
  const team = useTeamsData().teams.find(({ id }) => id === teamId);
  return (
    <Screen
      title={texts.coparentOpt2}
      end={<TextButton title={texts.add} disabled={!team} onPress={() => goTo('AddTeamManagerV2', { teamId })} />}
    >
      {team && (
        <CoParentsList
          hideActionButton
          team={team}
          header={<Text style={[styles.note, styles.intro]}>{texts.manageMembers}</Text>}
        />
      )}
    </Screen>
  );
}
