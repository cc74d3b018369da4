import { View } from 'react-native';

import { createJournal } from '../../api/journals.ts';
import MainButton from '../../components/buttons/MainButton.tsx';
import { NarevoTextField } from '../../components/forms/NarevoTextField.tsx';
import { DraftNote } from '../../components/notices/DraftNote.tsx';
import { Screen } from '../../components/screen/Screen.tsx';
import { useStrings } from '../../i18n/index.ts';
import { replaceWith } from '../../navigation/navigation.ts';
import { useMain } from '../../state/main.ts';
import { useDraft } from '../../sync/drafts.ts';
import { useStyle } from '../../theme/index.ts';
import { Journal } from '../../theme/sheets/Journal.ts';

/** A new journal needs a title and nothing else. */
export default function CreateJournal() {
  const texts = useStrings();
  const styles = useStyle(Journal);
  const userId = useMain(({ awsUser }) => awsUser?.id);
  const { fields, change, restored, discard, settle } = useDraft('journal', { name: '' });
  const name = fields.name;
  const ready = Boolean(name.trim() && userId);
  const save = () => {
    if (!ready) return;
    settle();
    replaceWith('NewStoryDetailsContainer', { storyId: createJournal(name.trim(), userId!) });
  };
  return (
    <Screen scrolls title={texts.newJournal}>
      <View role="form" style={styles.form}>
        {restored && <DraftNote onDiscard={discard} />}
        <NarevoTextField
          label={texts.title}
          value={name}
          onChange={(text) => change({ name: text })}
          autoFocus
          maxLength={200}
          returnKeyType="done"
          onSubmitEditing={save}
        />
        <MainButton style={styles.button} title={texts.save} disabled={!ready} onPress={save} />
      </View>
    </Screen>
  );
}
