/*
 * Shows the form for a new sub-group above the existing ones, in a sheet. Making a group doesn't
 * close it, as onMade does nothing here, so several can be made in a row; the list is given leave
 * to close the sheet itself.
 */
import { View } from 'react-native';

import { useTeamGroups } from '../../api/teamParts.ts';
import type { MyTeam } from '../../api/teams.ts';
import { Sheet } from '../../components/sheets/Sheet.tsx';
import { SheetTop } from '../../components/sheets/SheetTop.tsx';
import { useStrings } from '../../i18n/index.ts';
import { useStyle } from '../../theme/index.ts';
import { ManageGroups, NewGroup } from './ManageGroups.tsx';
import { TeamsSettingsStyle } from './teamStyles.ts';
import { useLeavingSheet } from './useLeavingSheet.ts';

interface Props {
  team: MyTeam;
  onClose: () => void;
}

/** The sub-groups of the team that is open, and a new one. */
export function GroupsSheet({ team, onClose }: Props) {
  const { ManageGroup } = useStrings();
  const styles = useStyle(TeamsSettingsStyle);
  const { leave, sheet } = useLeavingSheet(onClose);
  // Read once and shared, so the count in the form and the list below it come from the same data.
  const read = useTeamGroups(team);
  return (
    <Sheet scrolls {...sheet} label={ManageGroup} onDismiss={leave}>
      <SheetTop title={ManageGroup} onClose={leave} />
      <View style={styles.sheet}>
        <NewGroup team={team} count={read.all.length} onMade={() => undefined} />
        <ManageGroups team={team} read={read} onLeave={leave} />
      </View>
    </Sheet>
  );
}
