/*
 * Holds the questions that the one-page form and the step by step form share, so both behave
 * alike. Most take the whole form, read `fields` and answer through `change` with just the part
 * that differs. Each decides for itself whether it applies, by the journal's permissions or the
 * team, and otherwise draws nothing or less. `Categories` knows no form, so a page with plain
 * state can use it as well.
 */
import { Image } from 'expo-image';
import { Text, View } from 'react-native';

import { categoryTitle } from '../../api/categoryTitle.ts';
import { mostCategories, toggleCategory } from '../../api/journalForm.ts';
import { binJournal, type JournalHere } from '../../api/journals.ts';
import { waysOpen, type VisibilityChoice } from '../../api/visibility.ts';
import { Touch } from '../../components/buttons/Touch.tsx';
import { ItemCapsule } from '../../components/forms/ItemCapsule.tsx';
import { PaperSwitch } from '../../components/forms/Switches.tsx';
import type { Category } from '../../graphql/records.ts';
import { useStrings } from '../../i18n/index.ts';
import { membersSee } from '../../lib/teamRoles.ts';
import { askToDelete } from '../../messages/askToDelete.ts';
import { goTo } from '../../navigation/navigation.ts';
import { useConfig } from '../../state/config.ts';
import { IMAGES } from '../../theme/images.ts';
import { useStyle } from '../../theme/index.ts';
import { JournalForm } from '../../theme/sheets/JournalForm.ts';
import { StoryStateSelector } from './StoryStateSelector.tsx';
import { TeamSelection } from './TeamSelection.tsx';
import type { JournalAnswers } from './useJournalForm.ts';

interface Props {
  /**
   * Undefined while the journal is new, which is what `Readers` goes by.
   */
  journal: JournalHere | undefined;
  form: JournalAnswers;
}

/** Who can see the journal; for a new one of a team also which team, and which of its sub-groups. */
export function Readers({ journal, form }: Props) {
  // For a sub-group (`isChild`) the choice of visibility is left out, while the choice of team can
  // still appear.
  const { fields, change, teams, team, groups, groupId, isChild, forTeam } = form;
  // An existing journal offers what `waysOpen` makes of its permissions and these three ways. A
  // new one has private and friends, and `team` as a third only if there is a team: without one,
  // the list has two entries.
  const ways: VisibilityChoice[] = journal
    ? waysOpen(journal.may, ['private', 'friends', 'public'])
    : ['private', 'friends', ...(team ? ['team' as const] : [])];
  return (
    <>
      {!isChild && (!journal || journal.may?.setState) && (
        <StoryStateSelector
          permission={fields.visibility}
          setPermission={(visibility) => change({ visibility })}
          offered={ways}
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
    </>
  );
}

/** Whether the assistant may suggest what to write about. */
export function Prompts({ form: { fields, change } }: Pick<Props, 'form'>) {
  const { allowPromptSuggestion, wordsGoToAssistant } = useStrings();
  // True only once the configuration has arrived and names no assistant languages. Until then
  // `configApi` is null and the note stays away.
  const leaves = useConfig(({ configApi }) => configApi !== null && !configApi.assistantLanguages);
  return (
    <Switched
      question={allowPromptSuggestion}
      {...(leaves && { note: wordsGoToAssistant })}
      value={fields.allowAIPrompts}
      onChange={(allowAIPrompts) => change({ allowAIPrompts })}
    />
  );
}

/** Whether the members of a team add moments without asking; only where they all see its journals. */
export function Contributions({ form: { fields, change, team, groups, groupId, forTeam } }: Pick<Props, 'form'>) {
  const { allowContribution } = useStrings();
  // Undefined if no sub-group is chosen or its id isn't in the list; `membersSee` then gets the
  // team alone.
  const group = groups.find(({ id }) => id === groupId);
  if (!forTeam || !team || !membersSee(team, group)) return null;
  return (
    <Switched
      question={allowContribution}
      value={fields.openToMembers}
      onChange={(openToMembers) => change({ openToMembers })}
    />
  );
}

interface CategoriesProps {
  categories: readonly Category[];
  /** The ids of the chosen ones. */
  chosen: readonly string[];
  /**
   * Gets a function instead of a finished list, so the toggle is worked out on the caller's
   * current choice. A state setter such as `setChosen` fits here directly; a form wraps it in
   * `change`.
   */
  onChoose: (turn: (chosen: readonly string[]) => readonly string[]) => void;
}

/** Categories to choose from. Once there are enough, the others step back. */
export function Categories({ categories, chosen, onChoose }: CategoriesProps) {
  const texts = useStrings();
  const styles = useStyle(JournalForm);
  return (
    <View style={styles.chips}>
      {categories.map((category) => (
        <ItemCapsule
          key={category.id}
          title={categoryTitle(category, texts)}
          isSelected={chosen.includes(category.id)}
          disabled={chosen.length >= mostCategories}
          onPress={() => onChoose((all) => toggleCategory(all, category.id))}
        />
      ))}
    </View>
  );
}

/** Moves a journal to the bin, after asking. */
export function DeleteJournal({ journal, onDelete }: { journal: JournalHere; onDelete: () => void }) {
  const texts = useStrings();
  const styles = useStyle(JournalForm);
  // Missing permissions count as a no.
  if (!journal.may?.delete) return null;
  // The order matters: ask, let the form settle, bin, leave. A no ends it before anything has
  // changed.
  const remove = async () => {
    const question = `${texts.doYouWantToDeleteJournal}\n${texts.staysInTrash}`;
    if (!(await askToDelete(texts.deleteJournal, question))) return;
    // Runs before the bin and the change of page, while the form is still there to act on it.
    onDelete();
    // Not awaited, so the dashboard opens at once, whatever the request takes. It carries the
    // `_version` that this page has read.
    void binJournal({ id: journal.id, _version: journal._version });
    goTo('DashBoard');
  };
  return (
    <Touch onPress={remove} style={styles.delete}>
      <Image source={IMAGES.delete_orange} accessibilityLabel="" style={styles.tick} />
      <Text style={styles.deleteText}>{texts.deleteJournal}</Text>
    </Touch>
  );
}

interface SwitchedProps {
  question: string;
  /**
   * Left out, no second line is drawn. `Prompts` therefore adds the property only when there is
   * something to say.
   */
  note?: string;
  value: boolean;
  onChange: (value: boolean) => void;
}

/** A question that is answered by yes or no. */
function Switched({ question, note, value, onChange }: SwitchedProps) {
  const styles = useStyle(JournalForm);
  return (
    <View style={[styles.block, styles.question]}>
      <View style={styles.asked}>
        <Text style={styles.caption}>{question}</Text>
        {note !== undefined && <Text style={styles.note}>{note}</Text>}
      </View>
      <PaperSwitch label={question} value={value} onValueChange={onChange} />
    </View>
  );
}
