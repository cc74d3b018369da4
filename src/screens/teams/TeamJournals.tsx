import type { ReactElement } from 'react';
import { View } from 'react-native';

import { useTeamGroups, useTeamJournals } from '../../api/teamParts.ts';
import { nameOfTeam, type MyTeam } from '../../api/teams.ts';
import { NarevoGradientButton } from '../../components/buttons/NarevoGradientButton.tsx';
import { JournalGrid } from '../../components/journals/HomeScreen.tsx';
import { useStrings } from '../../i18n/index.ts';
import { goTo } from '../../navigation/navigation.ts';
import { teamsReducer } from '../../state/teams.ts';
import { IMAGES } from '../../theme/images.ts';
import { RADIUS, useStyle } from '../../theme/index.ts';
import { Capsules } from './Capsules.tsx';
import { TeamsButtons } from './TeamsButtons.tsx';
import { TeamHome } from './teamStyles.ts';
import { useChosenGroups } from './useChosenGroups.ts';

interface Props {
  team: MyTeam;
  /** All of the person's teams. */
  teams: readonly MyTeam[];
  header?: ReactElement;
}

/** The journals of a team that the person may read, and the way to a new one. */
export function TeamJournals({ team, teams, header }: Props) {
  const texts = useStrings();
  const styles = useStyle(TeamHome);
  const { groups } = useTeamGroups(team);
  const [selection, setSelection] = useChosenGroups(groups);
  return (
    <JournalGrid
      list={useTeamJournals(team.id, selection)}
      header={
        <>
          {header}
          {/* The head leads to the other teams; children have none. */}
          {!header && teams.length > 1 && (
            <Capsules
              single
              label={texts.switchTeam}
              capsules={teams.map((one) => ({
                id: one.id,
                title: nameOfTeam(one) ?? texts.teamOpt4,
                isChosen: one.id === team.id,
                onPress: () => teamsReducer({ type: 'SET_TEAMS', payload: one.id }),
              }))}
            />
          )}
          {groups.length > 1 && (
            <TeamsButtons groups={groups} currentSelection={selection} setCurrentSelection={setSelection} />
          )}
          {team.may?.addJournal ? (
            <NarevoGradientButton
              title={texts.createStoryTitle}
              image={IMAGES.add_btn}
              imageSize={styles.plus}
              borderRadius={RADIUS.round}
              customStyle={styles.create}
              onPress={() => goTo('CreateJournalTabletContainer', { from: 'team' })}
            />
          ) : (
            <View style={styles.gap} />
          )}
        </>
      }
      empty={{ picture: 'cult_child', message: texts.noJournals }}
    />
  );
}
