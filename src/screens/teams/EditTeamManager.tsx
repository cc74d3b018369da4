/*
 * Puts the manager form into a sheet for somebody who is already in the team. Passing the manager
 * is what sets this use apart from the screen that asks somebody new.
 */
import { View } from 'react-native';

import type { Manager } from '../../api/teamPeople.ts';
import type { MyTeam } from '../../api/teams.ts';
import { Sheet } from '../../components/sheets/Sheet.tsx';
import { SheetTop } from '../../components/sheets/SheetTop.tsx';
import { useStrings } from '../../i18n/index.ts';
import { isTeamForAdults } from '../../lib/teamRoles.ts';
import { useStyle } from '../../theme/index.ts';
import { ManagerForm } from './ManagerForm.tsx';
import { TeamPeople } from './teamPeopleStyles.ts';
import { useLeavingSheet } from './useLeavingSheet.ts';

interface Props {
  team: MyTeam;
  manager: Manager;
  onClose: () => void;
}

/** Changes what somebody is in a team. */
export function EditTeamManager({ team, manager, onClose }: Props) {
  const texts = useStrings();
  const styles = useStyle(TeamPeople);
  // A finished form and a dismissal both go through leave, so the caller gets no separate word of
  // a save.
  const { leave, sheet } = useLeavingSheet(onClose);
  // In a team for adults the person is called a member, elsewhere an admin.
  const title = isTeamForAdults(team) ? texts.editMember : texts.editAdmin;
  return (
    <Sheet scrolls {...sheet} label={title} onDismiss={leave}>
      <SheetTop title={title} onClose={leave} />
      <View style={styles.inSheet}>
        <ManagerForm team={team} manager={manager} onDone={leave} />
      </View>
    </Sheet>
  );
}
