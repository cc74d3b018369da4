import { Text } from 'react-native';

import type { JournalForm } from '../../api/journalForm.ts';
import { nameOfTeam, type MyTeam } from '../../api/teams.ts';
import type { Group } from '../../graphql/records.ts';
import { useStrings } from '../../i18n/index.ts';
import { goTo } from '../../navigation/navigation.ts';
import { useStyle } from '../../theme/index.ts';
import { JournalForm as Styles } from '../../theme/sheets/JournalForm.ts';
import { ChoiceRow } from './ChoiceRow.tsx';

interface Props {
  teams: readonly MyTeam[];
  team: MyTeam;
  groups: readonly Group[];
  groupId: string | null;
  /** Children write for the team that they are in. */
  isChild: boolean;
  onChange: (choice: Partial<JournalForm>) => void;
}

/** The team that a new journal is for, and one of its sub-groups. */
export function TeamSelection({ teams, team, groups, groupId, isChild, onChange }: Props) {
  const texts = useStrings();
  const styles = useStyle(Styles);
  const nameOf = (one: MyTeam) => nameOfTeam(one) ?? texts.selectTeam;
  // The team's own id stands for all of it.
  const none = { id: team.id, name: texts.noGroup };
  const own = groups.map(({ id, groupName }) => ({ id, name: groupName ?? '' }));
  const group = groups.find(({ id }) => id === groupId);
  const choices = isChild ? own : [none, ...own];
  const askForTeam = () =>
    goTo('NarevoItemSelector', {
      items: teams.map((team) => ({ id: team.id, name: nameOf(team) })),
      headerTitle: texts.selectTeam,
      handleSelectionItem: (teamId) => onChange({ teamId, groupId: null }),
    });
  const askForGroup = () =>
    goTo('NarevoItemSelector', {
      items: choices,
      headerTitle: texts.selectGroup,
      handleSelectionItem: (groupId) => onChange({ groupId }),
    });
  return (
    <>
      {!isChild && <ChoiceRow question={texts.selectTeam} answer={nameOf(team)} onPress={askForTeam} />}
      {choices.length > 1 && (
        <ChoiceRow question={texts.selectGroup} answer={group?.groupName ?? texts.noGroup} onPress={askForGroup} />
      )}
      {team.enabledSubGroups && !group && <Text style={styles.note}>{texts.noGroupNote}</Text>}
    </>
  );
}
