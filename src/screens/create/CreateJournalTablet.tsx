/*
 * Puts all questions about a journal on one scrolling page, with saving in the header.
 * `useJournalForm` owns the answers; the questions get values from `fields` and report back
 * through `change`, so nothing is kept here. A template drops the questions about readers,
 * prompts, contributions and deleting, while title, cover, description, look and categories
 * remain.
 */
import { Text, View } from 'react-native';

import { useAllCategories } from '../../api/categories.ts';
import { TextButton } from '../../components/header/TextButton.tsx';
import { DraftNote } from '../../components/notices/DraftNote.tsx';
import { Screen } from '../../components/screen/Screen.tsx';
import { useStrings } from '../../i18n/index.ts';
import { useParams } from '../../navigation/navigation.ts';
import { useStyle } from '../../theme/index.ts';
import { JournalForm } from '../../theme/sheets/JournalForm.ts';
import { CoverStyles } from './CoverStyles.tsx';
import type { FormProps } from './FormOf.tsx';
import { Categories, Contributions, DeleteJournal, Prompts, Readers } from './Questions.tsx';
import { isNewJournal, useJournalForm } from './useJournalForm.ts';
import { CoverAndTitle, Description } from './Words.tsx';

/** One page of questions for a new journal, one that changes, and one that begins with a template. */
export function CreateJournalTablet({ journal, template }: FormProps) {
  const texts = useStrings();
  const styles = useStyle(JournalForm);
  // Passed on as the description's `begin`; without the parameter it is false.
  const { isEnableAiPrompt = false } = useParams('CreateJournalTabletContainer');
  // The list may hold categories that are no longer active, so it is filtered before it is
  // offered. While it loads, the button for deleting is held back.
  const { items: categories, loading } = useAllCategories();
  // Gets no number of pages, unlike in the step by step form, since everything is on this one.
  const form = useJournalForm(journal, template);
  // `discard` belongs to the note about a restored draft. `settle` goes to `DeleteJournal`, which
  // calls it after the person has agreed and before the journal is binned.
  const { fields, change, restored, discard, settle, save, maySave } = form;
  return (
    <Screen
      scrolls
      title={isNewJournal(journal, template) ? texts.newJournal : texts.editJournal}
      end={<TextButton title={texts.save} disabled={!maySave} onPress={save} />}
    >
      {restored && <DraftNote fields={fields} onDiscard={discard} />}
      {!template && <Readers journal={journal} form={form} />}
      <CoverAndTitle journal={journal} example={template && journal?.name} fields={fields} onChange={change} />
      {!template && <Prompts form={form} />}
      <Description value={fields.description} onChange={change} begin={isEnableAiPrompt} />
      <View style={styles.block}>
        <Text style={styles.caption}>{texts.selectJournalStyle}</Text>
        <CoverStyles value={fields.coverStyle} onChange={(coverStyle) => change({ coverStyle })} />
      </View>
      {!template && <Contributions form={form} />}
      <View style={[styles.block, styles.last]}>
        <Text style={styles.caption}>{texts.selectCategory}</Text>
        <Categories
          categories={categories.filter(({ isActive }) => isActive)}
          chosen={fields.categories}
          onChoose={(turn) => change((all) => ({ categories: turn(all.categories) }))}
        />
      </View>
      {/* What lies below the categories comes after them, and isn't pushed away. */}
      {journal && !template && !loading && <DeleteJournal journal={journal} onDelete={settle} />}
    </Screen>
  );
}
