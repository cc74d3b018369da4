import { useOwnTeam } from '../../api/teams.ts';
import { Instead } from '../../components/lists/Instead.tsx';
import { Screen } from '../../components/screen/Screen.tsx';
import { useStrings } from '../../i18n/index.ts';
import { BackgroundChoice } from './BackgroundChoice.tsx';
import { tellSaved } from './tellSaved.ts';

/** The background of one's own team. */
export default function TeamBackground() {
  const { selectBackground, noTeamYet } = useStrings();
  const { team, ...read } = useOwnTeam();
  return (
    <Screen scrolls title={selectBackground}>
      {team ? (
        <BackgroundChoice team={team} onSaved={tellSaved} />
      ) : (
        <Instead read={read} empty={{ picture: 'cult_child', message: noTeamYet }} />
      )}
    </Screen>
  );
}
