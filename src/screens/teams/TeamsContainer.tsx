/*
 * Draws the team's home by settling on one `body` per render. `useCurrentTeam` gives the current
 * team, the whole list and the state of reading; a team id in the params is checked against that
 * list and put into the shared teams state, from which the current team comes back. The open tab
 * is local state: the head changes it through `tabSetter`, and the chain of conditions turns it
 * into a list, the journals or the settings. The head is built once and handed down, so that each
 * list can scroll it along.
 */
import { useEffect, useState } from 'react';
import { ScrollView } from 'react-native';

import { useCurrentTeam } from '../../api/teams.ts';
import MainButton from '../../components/buttons/MainButton.tsx';
import { Instead } from '../../components/lists/Instead.tsx';
import { Screen } from '../../components/screen/Screen.tsx';
import { useStrings } from '../../i18n/index.ts';
import { isTeamForAdults } from '../../lib/teamRoles.ts';
import { goTo, useParams } from '../../navigation/navigation.ts';
import { useMain } from '../../state/main.ts';
import { teamsReducer } from '../../state/teams.ts';
import { useStyle } from '../../theme/index.ts';
import { Page } from '../../theme/sheets/Page.ts';
import { CoParentsList } from './CoParentsList.tsx';
import { HeaderCard, type TeamTab } from './HeaderCard.tsx';
import { ManangerSettingsTab } from './ManangerSettingsTab.tsx';
import { SwitchTeams } from './SwitchTeams.tsx';
import { TeamGround } from './TeamGround.tsx';
import { TeamJournals } from './TeamJournals.tsx';
import { Teams } from './Teams.tsx';
import { SettingsInHome } from './TeamsSettings.tsx';

/** The team at home: its people, their journals, and its settings. Children see the journals alone. */
export default function TeamsContainer() {
  const texts = useStrings();
  const styles = useStyle(Page);
  const params = useParams('TeamsContainer');
  const me = useMain(({ awsUser }) => awsUser);
  const isChild = me?.acccountType === 'child';
  const { team, teams, ...read } = useCurrentTeam();
  const [activeTab, setTab] = useState<TeamTab>('MEMBERS');
  const [switching, setSwitching] = useState(false);

  // A message about a team, or its address, leads to it. One that the person isn't in leads nowhere.
  const asked = teams.find(({ id }) => id === params.teamId)?.id;
  // `asked` stays undefined until the list holds the id, so the effect runs again once the teams
  // have been read. With `params` listed too, a new params object selects the team again even if
  // its id is the same as before.
  useEffect(() => {
    if (asked) teamsReducer({ type: 'SET_TEAMS', payload: asked });
  }, [params, asked]);

  const head = (
    <HeaderCard
      team={team}
      activeTab={activeTab}
      tabSetter={setTab}
      onSwitch={teams.length > 1 ? () => setSwitching(true) : undefined}
    />
  );
  const toSettings = !isChild && (
    <MainButton title={texts.enableTeam} onPress={() => goTo('TeamsSettings')} style={styles.button} />
  );
  // The head stays where it is from tab to tab.
  const scrolled = [styles.grid, styles.scroll, { paddingTop: 0 }];

  // This body stands as long as there is no team. While reading, the head is left out, and a child
  // never gets the head or the button to the settings here.
  let body = (
    <ScrollView contentContainerStyle={scrolled}>
      {!isChild && !read.loading && head}
      <Instead read={read} empty={{ picture: 'cult_child', message: texts.noTeamYet, action: toSettings }} />
    </ScrollView>
  );
  // The order matters: a child is dealt with before the tab is looked at. In a team for adults the
  // tab 'MEMBERS' leads to the co-parents as well. The `key` builds a list anew for another team,
  // so nothing chosen in the last one stays behind. What remains is the settings, which differ for
  // whoever created the team.
  if (team && isChild) body = <TeamJournals team={team} teams={teams} />;
  else if (team && (activeTab === 'COPARENTS' || (activeTab === 'MEMBERS' && isTeamForAdults(team))))
    body = <CoParentsList key={team.id} team={team} header={head} />;
  else if (team && activeTab === 'MEMBERS') body = <Teams key={team.id} team={team} header={head} />;
  else if (team && activeTab === 'JOURNALS')
    body = <TeamJournals key={team.id} team={team} teams={teams} header={head} />;
  else if (team)
    body = (
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={scrolled}>
        {head}
        {team.createdByUserId === me?.id ? <SettingsInHome /> : <ManangerSettingsTab team={team} />}
      </ScrollView>
    );

  // Switching returns to 'MEMBERS', so the next team doesn't open on the tab left in the last one.
  return (
    <Screen title={texts.Teams}>
      <TeamGround team={team}>{body}</TeamGround>
      {switching && team && (
        <SwitchTeams
          teams={teams}
          current={team.id}
          onSwitch={() => setTab('MEMBERS')}
          onClose={() => setSwitching(false)}
        />
      )}
    </Screen>
  );
}
