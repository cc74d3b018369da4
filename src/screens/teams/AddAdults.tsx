import { useState } from 'react';

import { View } from 'react-native';

import { askToJoin, type Manager } from '../../api/teamPeople.ts';
import type { MyTeam } from '../../api/teams.ts';
import MainButton from '../../components/buttons/MainButton.tsx';
import { Sheet } from '../../components/sheets/Sheet.tsx';
import { SheetTop } from '../../components/sheets/SheetTop.tsx';
import { useStrings } from '../../i18n/index.ts';
import { showFailure } from '../../messages/showFailure.ts';
import { showToast } from '../../messages/toast.ts';
import { useStyle } from '../../theme/index.ts';
import { PeopleField, type Chosen } from './PeopleField.tsx';
import { TeamPeople } from './teamPeopleStyles.ts';
import { useLeavingSheet } from './useLeavingSheet.ts';

interface Props {
  team: MyTeam;
  members: readonly Manager[];
  onClose: () => void;
}

/** Asks people to be members of a team for adults, also by addresses behind which there is nobody yet. */
export function AddAdults({ team, members, onClose }: Props) {
  const texts = useStrings();
  const styles = useStyle(TeamPeople);
  const { leave, sheet } = useLeavingSheet(onClose);
  const [chosen, setChosen] = useState<readonly Chosen[]>([]);
  const [saving, setSaving] = useState(false);

  const save = async () => {
    setSaving(true);
    const asked = await Promise.all(
      chosen.map(async (person) => {
        const whom = person.isNew ? { emailOrPhone: person.id } : { userId: person.id };
        return { person, answer: await askToJoin(team.id, whom) };
      }),
    );
    setSaving(false);
    const failed = asked.filter(({ answer }) => !answer.success);
    // Those whom the server refused stay, to be tried again.
    setChosen(failed.map(({ person }) => person));
    for (const { answer } of failed.slice(0, 1)) if (!answer.success) showFailure(answer.error);
    if (failed.length) return;
    showToast({ type: 'success', text2: texts.askedToJoin });
    leave();
  };

  return (
    <Sheet scrolls {...sheet} label={texts.createMember} onDismiss={leave}>
      <SheetTop title={texts.createMember} onClose={leave} />
      <View role="form" style={styles.form}>
        <PeopleField
          chosen={chosen}
          onChange={setChosen}
          except={new Set([team.createdByUserId, ...members.map(({ id }) => id)])}
        />
        <MainButton title={texts.add} loading={saving} disabled={!chosen.length} onPress={save} style={styles.button} />
      </View>
    </Sheet>
  );
}
