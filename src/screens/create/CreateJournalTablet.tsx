import { Image } from 'expo-image';
import { Text, View } from 'react-native';

import { mostCategories, toggleCategory, type Source } from '../../api/journalForm.ts';
import { binJournal, type JournalHere } from '../../api/journals.ts';
import { useList } from '../../api/read.ts';
import { askToDelete } from '../../components/alerts/askToDelete.ts';
import { Touch } from '../../components/buttons/Touch.tsx';
import { ItemCapsule } from '../../components/forms/ItemCapsule.tsx';
import { PaperSwitch } from '../../components/forms/Switches.tsx';
import { TextButton } from '../../components/header/TextButton.tsx';
import { DraftNote } from '../../components/notices/DraftNote.tsx';
import { Screen } from '../../components/screen/Screen.tsx';
import { useStrings } from '../../i18n/index.ts';
import { goTo, useParams } from '../../navigation/navigation.ts';
import { useStyle } from '../../theme/index.ts';
import { IMAGES } from '../../theme/images.ts';
import { JournalForm } from '../../theme/sheets/JournalForm.ts';
import { CoverStyles } from './CoverStyles.tsx';
import { StoryStateSelector } from './StoryStateSelector.tsx';
import { TeamSelection } from './TeamSelection.tsx';
import { useJournalForm } from './useJournalForm.ts';
import { CoverAndTitle, Description } from './Words.tsx';

interface Props {
  journal?: JournalHere | undefined;
  /** The journal is somebody's template, from which a new one is made. */
  template?: Source | 'partly' | undefined;
}

/** One page of questions for a new journal, one that changes, and one that begins with a template. */
export function CreateJournalTablet({ journal, template }: Props) {
  const texts = useStrings();
  const styles = useStyle(JournalForm);
  const { isEnableAiPrompt = false } = useParams('CreateJournalTabletContainer');
  const categories = useList('listNarevoCategorys', { limit: 500 }).items.filter(({ isActive }) => isActive);
  const { fields, change, restored, discard, settle, save, maySave, teams, team, groups, groupId, isChild } =
    useJournalForm(journal, template);
  const { visibility, categories: chosen } = fields;

  const remove = async () => {
    if (!journal || !(await askToDelete(texts.deleteJournal, texts.doYouWantToDeleteJournal))) return;
    settle();
    void binJournal({ id: journal.id, _version: journal._version });
    goTo('DashBoard');
  };

  const isNew = !journal || template !== undefined;
  const forTeam = visibility === 'team' || isChild;
  const offered = journal ? (['private', 'friends', 'public'] as const) : (['private', 'friends'] as const);
  return (
    <Screen
      scrolls
      title={isNew || journal.astate.endsWith('template') ? texts.newJournal : texts.editJournal}
      end={<TextButton title={texts.save} disabled={!maySave} onPress={save} />}
    >
      {restored && <DraftNote onDiscard={discard} />}
      {!template && !isChild && (
        <StoryStateSelector
          permission={visibility}
          setPermission={(visibility) => change({ visibility })}
          offered={journal || !team ? offered : [...offered, 'team']}
        />
      )}
      {!journal && forTeam && team && (
        <TeamSelection
          teams={teams}
          team={team}
          groups={groups}
          groupId={groupId}
          isChild={isChild}
          onChange={change}
        />
      )}
      <CoverAndTitle journal={journal} example={template && journal?.name} fields={fields} onChange={change} />
      {!template && (
        <Switched
          question={texts.allowPromptSuggestion}
          value={fields.allowAIPrompts}
          onChange={(allowAIPrompts) => change({ allowAIPrompts })}
        />
      )}
      <Description value={fields.description} onChange={change} begin={isEnableAiPrompt} />
      <View style={styles.block}>
        <Text style={styles.caption}>{texts.selectJournalStyle}</Text>
        <CoverStyles value={fields.coverStyle} onChange={(coverStyle) => change({ coverStyle })} />
      </View>
      {!template && forTeam && team?.teamMemberVisibility === 'visible_all' && (
        <Switched
          question={texts.allowContribution}
          value={fields.openToMembers}
          onChange={(openToMembers) => change({ openToMembers })}
        />
      )}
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
      {!isNew && journal.may?.delete && (
        <Touch onPress={remove} style={styles.delete}>
          <Image source={IMAGES.delete_orange} accessibilityLabel="" style={styles.tick} />
          <Text style={styles.deleteText}>{texts.deleteJournal}</Text>
        </Touch>
      )}
    </Screen>
  );
}

interface SwitchedProps {
  question: string;
  value: boolean;
  onChange: (value: boolean) => void;
}

/** A question that is answered by yes or no. */
function Switched({ question, value, onChange }: SwitchedProps) {
  const styles = useStyle(JournalForm);
  return (
    <View style={[styles.block, styles.question]}>
      <Text style={[styles.caption, styles.asked]}>{question}</Text>
      <PaperSwitch label={question} value={value} onValueChange={onChange} />
    </View>
  );
}
