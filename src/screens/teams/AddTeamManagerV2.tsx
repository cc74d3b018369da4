/*
 * Finds the team that the route names among the teams already read, and offers the form for a new
 * manager under a title that suits the kind of team.
 */
import { useTeamsData } from '../../api/teams.ts';
import { goBack } from '../../components/header/BackButton.tsx';
import { Loader } from '../../components/loaders/Loader.tsx';
import { Screen } from '../../components/screen/Screen.tsx';
import { useStrings } from '../../i18n/index.ts';
import { isTeamForAdults } from '../../lib/teamRoles.ts';
import { useParams } from '../../navigation/navigation.ts';
import { ManagerForm } from './ManagerForm.tsx';

/** Asks somebody to help with a team. */
export default function AddTeamManagerV2() {
  const texts = useStrings();
  const { teamId } = useParams('AddTeamManagerV2');
  const { teams, loading } = useTeamsData();
  // Undefined while no team with this id is in the list; the screen then has no form and falls
  // back to the title for admins.
  const team = teams.find(({ id }) => id === teamId);
  return (
    <Screen scrolls title={team && isTeamForAdults(team) ? texts.addMember : texts.addAdmin}>
      {loading && <Loader />}
      {team && <ManagerForm team={team} onDone={goBack} />}
    </Screen>
  );
}
