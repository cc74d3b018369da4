/*
 * Lets somebody choose between two values of a team's visibility, 'visible_all' and
 * 'visible_none'. `TeamVisibility` holds no state and only reports the choice, so it also serves
 * where no team exists yet. `VisibilitySheet` puts it into a sheet and saves each choice at once,
 * with no button to confirm.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';

import { __updateTeamFields } from '../../api/teamChanges.ts';
import type { OwnTeam } from '../../api/teams.ts';
import { RadioGroup } from '../../components/forms/RadioButton.tsx';
import { Sheet } from '../../components/sheets/Sheet.tsx';
import { SheetTop } from '../../components/sheets/SheetTop.tsx';
import { useStrings } from '../../i18n/index.ts';
import { showFailure } from '../../messages/showFailure.ts';
import { useStyle } from '../../theme/index.ts';
import { TeamsSettingsStyle } from './teamStyles.ts';
import { useLeavingSheet } from './useLeavingSheet.ts';

/**
 * The result of `onChange` is ignored, so an async function such as `choose` fits; it has to
 * report its own failures.
 */
interface Props {
  value: string | null;
  onChange: (value: string) => unknown;
}

/** Whether the members of an undivided team see each other's journals. */
export function TeamVisibility({ value, onChange }: Props) {
  const texts = useStrings();
  const styles = useStyle(TeamsSettingsStyle);
  return (
    <View>
      <Text style={styles.note}>{texts.teamVisibilityInfo}</Text>
      <RadioGroup
        label={texts.teamVisibility}
        options={[
          { title: texts.teamVisibilityOpt4, roleId: 'visible_all' },
          { title: texts.teamVisibilityOpt5, roleId: 'visible_none' },
        ]}
        active={value}
        onPress={(_, chosen) => onChange(chosen)}
      />
    </View>
  );
}

/** The same for a team that is there. What was chosen shows at once, and goes back if it can't be saved. */
export function VisibilitySheet({ team, onClose }: { team: OwnTeam; onClose: () => void }) {
  const { teamVisibility } = useStrings();
  const styles = useStyle(TeamsSettingsStyle);
  const { leave, sheet } = useLeavingSheet(onClose);
  // Undefined means that no choice is being saved, and the team's own value shows.
  const [wanted, setWanted] = useState<string>();
  const choose = async (teamMemberVisibility: string) => {
    setWanted(teamMemberVisibility);
    const saved = await __updateTeamFields(team.id, { teamMemberVisibility });
    // Only the latest choice may clear itself. If 'visible_all' and then 'visible_none' are chosen
    // quickly, the answer to the first finds 'visible_none' here and leaves it showing.
    setWanted((now) => (now === teamMemberVisibility ? undefined : now));
    if (!saved.success) showFailure(saved.error);
  };
  // A team without a stored value is shown as 'visible_none'. Both ways of closing go through
  // `leave`, which hides the sheet first; `onClose` is handed on as `onGone`.
  return (
    <Sheet scrolls draggable {...sheet} label={teamVisibility} onDismiss={leave}>
      <SheetTop title={teamVisibility} onClose={leave} />
      <View style={styles.sheet}>
        <TeamVisibility value={wanted ?? team.teamMemberVisibility ?? 'visible_none'} onChange={choose} />
      </View>
    </Sheet>
  );
}
