import { Image } from 'expo-image';
import { Text, TextInput, View } from 'react-native';

import {
  changeJournalFrom,
  copyTemplateAs,
  createJournalFrom,
  mostCategories,
  toggleCategory,
  type CoverStyle,
  type JournalForm as Fields,
} from '../../api/journalForm.ts';
import { binJournal } from '../../api/journals.ts';
import { useList } from '../../api/read.ts';
import type { ApiResult } from '../../api/records.ts';
import type { VisibilityChoice } from '../../api/visibility.ts';
import { PRIVATE_STATE } from '../../app/constants.ts';
import { askToDelete } from '../../components/alerts/askToDelete.ts';
import { showFailure } from '../../components/alerts/showFailure.ts';
import { Touch } from '../../components/buttons/Touch.tsx';
import { ItemCapsule } from '../../components/forms/ItemCapsule.tsx';
import { PaperSwitch } from '../../components/forms/Switches.tsx';
import { goBack } from '../../components/header/BackButton.tsx';
import { TextButton } from '../../components/header/TextButton.tsx';
import { DraftNote } from '../../components/notices/DraftNote.tsx';
import { Screen } from '../../components/screen/Screen.tsx';
import type { OpenJournal } from '../../graphql/records.ts';
import { useStrings } from '../../i18n/index.ts';
import { goTo, replaceWith } from '../../navigation/navigation.ts';
import { useMain } from '../../state/main.ts';
import { useDraft } from '../../sync/drafts.ts';
import { useStyle, useTheme } from '../../theme/index.ts';
import { IMAGES } from '../../theme/images.ts';
import { JournalForm } from '../../theme/sheets/JournalForm.ts';
import { CoverPicker } from './CoverPicker.tsx';
import { CoverStyles } from './CoverStyles.tsx';
import { StoryStateSelector } from './StoryStateSelector.tsx';

const visibilityOf = ({ astate, privateStateType }: OpenJournal): VisibilityChoice => {
  if (astate?.startsWith('public')) return 'public';
  return privateStateType === PRIVATE_STATE.friends ? 'friends' : 'private';
};

/** What the form begins with. */
const fieldsOf = (journal: OpenJournal | undefined): Fields => ({
  title: journal?.name ?? '',
  description: journal?.description ?? '',
  files: [],
  visibility: journal ? visibilityOf(journal) : 'private',
  allowAIPrompts: journal?.allowAIPrompts ?? true,
  coverStyle: (journal?.coverStyle as CoverStyle | null | undefined) ?? 'card',
  categories: [
    ...new Set(
      (journal?.narevoStorybookcategories?.items ?? [])
        .filter(({ _deleted }) => !_deleted)
        .map(({ categoryId }) => categoryId),
    ),
  ].slice(0, mostCategories),
});

/** One page of questions for a new journal, one that changes, and one that begins with a template. */
export function CreateJournalTablet({ journal }: { journal?: OpenJournal | undefined }) {
  const texts = useStrings();
  const styles = useStyle(JournalForm);
  const { faint } = useTheme();
  const person = useMain(({ awsUser }) => awsUser);
  const categories = useList('listNarevoCategorys', { limit: 500 }).items.filter(({ isActive }) => isActive);
  const template = journal?.astate === 'public-template' && !journal.may?.edit;
  const begin = template ? { ...fieldsOf(journal), visibility: 'private' as const } : fieldsOf(journal);
  const { fields, change, restored, discard, settle } = useDraft(journal ? `journal ${journal.id}` : 'journal', begin);
  const { title, description, categories: chosen } = fields;

  const write = (): Promise<ApiResult<unknown>> => {
    if (template) return copyTemplateAs(journal.id, fields, person!);
    return journal ? changeJournalFrom(journal, fields, begin, person!) : createJournalFrom(fields, person!);
  };
  const save = async () => {
    const saved = await write();
    if (!saved.success) return showFailure(saved.error);
    settle();
    if (journal && !template) goBack();
    else replaceWith('NewStoryDetailsContainer', { storyId: saved.data as string });
  };
  const remove = async () => {
    if (!journal || !(await askToDelete(texts.deleteJournal, texts.doYouWantToDeleteJournal))) return;
    settle();
    void binJournal({ id: journal.id, _version: journal._version });
    goTo('DashBoard');
  };

  const isNew = !journal || journal.astate?.endsWith('template');
  return (
    <Screen
      scrolls
      title={isNew ? texts.newJournal : texts.editJournal}
      end={<TextButton title={texts.save} disabled={!title.trim() || !person} onPress={save} />}
    >
      {restored && <DraftNote onDiscard={discard} />}
      {!template && person?.acccountType !== 'child' && (
        <StoryStateSelector
          permission={fields.visibility}
          setPermission={(visibility) => change({ visibility })}
          mayBePublic={Boolean(journal)}
        />
      )}
      <View style={[styles.block, styles.beginning]}>
        <CoverPicker
          files={fields.files}
          stored={journal?.signedImage?.mediumImage}
          onPick={(files) => change({ files })}
        />
        <TextInput
          aria-label={texts.title}
          placeholder={texts.storyTitlePlaceholder}
          placeholderTextColor={faint}
          value={title}
          onChangeText={(text) => change({ title: text })}
          autoFocus={!journal}
          multiline
          maxLength={200}
          style={styles.title}
        />
      </View>
      {!template && (
        <View style={[styles.block, styles.question]}>
          <Text style={[styles.caption, styles.asked]}>{texts.allowPromptSuggestion}</Text>
          <PaperSwitch
            label={texts.allowPromptSuggestion}
            value={fields.allowAIPrompts}
            onValueChange={(allowAIPrompts) => change({ allowAIPrompts })}
          />
        </View>
      )}
      <View style={styles.block}>
        <TextInput
          aria-label={texts.journalDescription}
          placeholder={texts.journalDescription}
          placeholderTextColor={faint}
          value={description}
          onChangeText={(text) => change({ description: text })}
          multiline
          maxLength={5000}
          style={styles.text}
        />
      </View>
      <View style={styles.block}>
        <Text style={styles.caption}>{texts.selectJournalStyle}</Text>
        <CoverStyles value={fields.coverStyle} onChange={(coverStyle) => change({ coverStyle })} />
      </View>
      <View style={[styles.block, styles.last]}>
        <Text style={styles.caption}>{texts.selectCategory}</Text>
        <View style={styles.chips}>
          {categories.map(({ id, categoryName }) => (
            <ItemCapsule
              key={id}
              title={categoryName ?? ''}
              isSelected={chosen.includes(id)}
              disabled={chosen.length >= mostCategories}
              onPress={() => change((all) => ({ categories: toggleCategory(all.categories, id) }))}
            />
          ))}
        </View>
      </View>
      {!isNew && journal?.may?.delete && (
        <Touch onPress={remove} style={styles.delete}>
          <Image source={IMAGES.delete_orange} accessibilityLabel="" style={styles.tick} />
          <Text style={styles.deleteText}>{texts.deleteJournal}</Text>
        </Touch>
      )}
    </Screen>
  );
}
