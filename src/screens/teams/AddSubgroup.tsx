/*
 * Shows the sub-groups of one's own team on a full screen, with a sheet for making another. A
 * single read of the groups feeds both parts: the list takes the read itself, the form takes the
 * number of groups in it. The header button opens the sheet, and either dismissing it or making a
 * group closes it.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';

import { useTeamGroups } from '../../api/teamParts.ts';
import { useOwnTeam } from '../../api/teams.ts';
import { TextButton } from '../../components/header/TextButton.tsx';
import { Screen } from '../../components/screen/Screen.tsx';
import { Sheet } from '../../components/sheets/Sheet.tsx';
import { SheetTop } from '../../components/sheets/SheetTop.tsx';
import { useStrings } from '../../i18n/index.ts';
import { useStyle } from '../../theme/index.ts';
import { ManageGroups, NewGroup } from './ManageGroups.tsx';
import { TeamsSettingsStyle } from './teamStyles.ts';

/** The sub-groups of one's own team. */
export default function AddSubgroup() {
  const texts = useStrings();
  const styles = useStyle(TeamsSettingsStyle);
  // May be missing: the header button is then disabled and the sheet isn't rendered, so NewGroup
  // gets a team whenever it is shown.
  const { team } = useOwnTeam();
  const read = useTeamGroups(team);
  const [adding, setAdding] = useState(false);
  const close = () => setAdding(false);
  return (
    <Screen
      scrolls
      title={texts.ManageGroup}
      end={<TextButton title={texts.add} disabled={!team} onPress={() => setAdding(true)} />}
    >
      <Text style={styles.note}>{texts.subgroupdes}</Text>
      <ManageGroups team={team} read={read} />
      {team && (
        <Sheet scrolls visible={adding} label={texts.ManageGroup} onDismiss={close}>
          <SheetTop title={texts.ManageGroup} onClose={close} />
          <View style={styles.sheet}>
            <NewGroup team={team} count={read.all.length} onMade={close} />
          </View>
        </Sheet>
      )}
    </Screen>
  );
}
