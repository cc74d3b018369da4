import { useState } from 'react';
import { ScrollView } from 'react-native';

import { nameOfTeam, useMemberships, useTeamJournals, type MyTeam } from '../../api/teams.ts';
import { ItemCapsule } from '../../components/forms/ItemCapsule.tsx';
import { HomeScreen } from '../../components/journals/HomeScreen.tsx';
import { Screen } from '../../components/screen/Screen.tsx';
import { useStrings } from '../../i18n/index.ts';
import { useParams } from '../../navigation/navigation.ts';
import { sheet, SPACE, useStyle } from '../../theme/index.ts';

/** The journals of one's teams, one team at a time. */
export default function TeamJournals() {
  const texts = useStrings();
  const styles = useStyle(looks);
  const teams = useMemberships();
  // A message about a team leads to it.
  const { teamId } = useParams('TeamsContainer');
  const [chosen, choose] = useState(teamId);
  const team = teams.find(({ id }) => id === chosen) ?? teams[0];
  const nameOf = (one: MyTeam) => nameOfTeam(one) ?? texts.teamOpt4;
  return (
    <Screen title={texts.Teams}>
      <HomeScreen
        list={useTeamJournals(team?.id ?? '')}
        title={team && nameOf(team)}
        header={
          teams.length > 1 ? (
            <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.teams}>
              {teams.map((one) => (
                <ItemCapsule
                  key={one.id}
                  title={nameOf(one)}
                  isSelected={one === team}
                  onPress={() => choose(one.id)}
                />
              ))}
            </ScrollView>
          ) : null
        }
        empty={{ picture: 'cult_child', message: texts.noJournals }}
      />
    </Screen>
  );
}

const looks = sheet(() => ({ teams: { gap: SPACE.s, paddingTop: SPACE.l } }));
