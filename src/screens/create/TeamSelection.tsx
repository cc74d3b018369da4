import type { JournalForm } from '../../api/journalForm.ts';
import { nameOfTeam, type MyTeam } from '../../api/teams.ts';
import { chooseAction } from '../../messages/questions.ts';
import type { Group } from '../../graphql/records.ts';
import { useStrings } from '../../i18n/index.ts';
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
  const nameOf = (one: MyTeam) => nameOfTeam(one) ?? texts.selectTeam;
  const askForTeam = async () => {
    const actions = teams.map((team) => ({ text: nameOf(team), value: team.id }));
    const teamId = await chooseAction({ title: texts.selectTeam, actions });
    if (teamId) onChange({ teamId, groupId: null });
  };
  const askForGroup = async () => {
    const actions = groups.map(({ id, groupName }) => ({ text: groupName ?? '', value: { groupId: id } }));
    const none: { groupId: string | null } = { groupId: null };
    const choice = await chooseAction({
      title: texts.selectGroup,
      actions: isChild ? actions : [{ text: texts.noGroup, value: none }, ...actions],
    });
    if (choice) onChange(choice);
  };
  const group = groups.find(({ id }) => id === groupId);
  return (
    <>
      {!isChild && <ChoiceRow question={texts.selectTeam} answer={nameOf(team)} onPress={askForTeam} />}
      {groups.length > (isChild ? 1 : 0) && (
        <ChoiceRow question={texts.selectGroup} answer={group?.groupName ?? texts.noGroup} onPress={askForGroup} />
      )}
    </>
  );
}
