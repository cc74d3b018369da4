/*
 * Lets a person choose a team, and a group in it, for a journal, then has the server move or copy
 * it there. Whether the sheet is open lives in the story state, so openCopyJournal can open it
 * from elsewhere. NewCopy holds the choices and sends them; useStaying asks for each chosen team
 * whose moments would be left behind. On success the lists are refreshed, the sheet closes and the
 * resulting journal replaces the current page; on failure the sheet stays open with the reason.
 */
import { useEffect, useState } from 'react';
import { Text, View } from 'react-native';

import { useTeamGroups } from '../../api/teamParts.ts';
import { copyStory, whoStays } from '../../api/teamPeople.ts';
import { nameOfTeam, useCurrentTeam, type MyTeam } from '../../api/teams.ts';
import { refreshLists } from '../../cloud/refresh.ts';
import MainButton from '../../components/buttons/MainButton.tsx';
import { Checkbox } from '../../components/forms/Checkbox.tsx';
import { RadioGroup } from '../../components/forms/RadioButton.tsx';
import { Loader } from '../../components/loaders/Loader.tsx';
import { Sheet } from '../../components/sheets/Sheet.tsx';
import { SheetTop } from '../../components/sheets/SheetTop.tsx';
import { randomId } from '../../device/ids.ts';
import { fillText, useStrings } from '../../i18n/index.ts';
import { wordFailure } from '../../messages/failures.ts';
import { showToast } from '../../messages/toast.ts';
import { fromHere, replaceWith } from '../../navigation/navigation.ts';
import { storyReducer, useStory } from '../../state/story.ts';
import { useStyle } from '../../theme/index.ts';
import { CopyJournal } from './copyJournalStyles.ts';
import type { ShownJournal } from './shown.ts';

/**
 * The one place here that writes the flag; opening and closing both go through it.
 */
const show = (copyModal: boolean) => storyReducer({ type: 'SET_COPY_MODAL', copyModal });
export const openCopyJournal = (): void => show(true);

/** Moves a journal to a team, or copies it there. */
export function CopyJournalPopup({ journal, isOwner }: { journal: ShownJournal; isOwner: boolean }) {
  const texts = useStrings();
  const title = isOwner ? texts.moveToTeam : texts.copyToTeam;
  const visible = useStory(({ copyModal }) => copyModal);
  const close = () => show(false);
  return (
    <Sheet scrolls visible={visible} label={title} onDismiss={close}>
      <SheetTop title={title} onClose={close} />
      <NewCopy journal={journal} isOwner={isOwner} onClickLater={close} />
    </Sheet>
  );
}

interface Props {
  journal: ShownJournal;
  isOwner: boolean;
  onClickLater: () => void;
}

function NewCopy({ journal, isOwner, onClickLater }: Props) {
  const texts = useStrings();
  const styles = useStyle(CopyJournal);
  const { teams: all, team: current, loading } = useCurrentTeam();
  // Only teams where the person may add a journal are offered; a missing permission counts as a
  // refusal.
  const teams = all.filter(({ may }) => may?.addJournal === true);
  const [chosen, setTeam] = useState<string>();
  // Until something is chosen, the current team is preselected. If that team isn't among those
  // offered, the result is undefined, which disables the button and hides the groups.
  const team = teams.find(({ id }) => id === (chosen ?? current?.id));
  // Undefined stands for no choice: the group list then marks the team's own entry, and the
  // request carries null.
  const [groupId, setGroup] = useState<string>();
  // Owners start with a move, others with a copy. Only owners see the checkbox that changes this,
  // so for others it stays true.
  const [keepCopy, setKeep] = useState(!isOwner);
  const [progress, setProgress] = useState<string>();
  const [copying, setCopying] = useState(false);
  // A second press after a lost answer makes no second journal.
  const [id] = useState(randomId);
  const staying = useStaying(journal.id, team?.id);

  const copy = async () => {
    if (!team) return;
    // Taken before the request, while the person is still on this page; the navigation after the
    // answer goes through it.
    const lead = fromHere();
    setCopying(true);
    setProgress(texts.copyJournalToTeamStep3);
    const copied = await copyStory({ id, story: journal.id, teamId: team.id, groupId: groupId ?? null, keepCopy });
    setCopying(false);
    // The progress line doubles as the place for the error, with a general text when the failure
    // has no wording of its own. Returning here keeps the sheet and the choices for another try.
    if (!copied.success) return setProgress(wordFailure(copied.error).text || texts.somethingWrong);
    setProgress(undefined);
    refreshLists();
    onClickLater();
    // Uses the id from the answer, not the one sent, and replaces the page so that going back
    // doesn't lead to the earlier journal view.
    lead(() => replaceWith('NewStoryDetailsContainer', { storyId: copied.data.id }));
    showToast({ type: 'success', text2: keepCopy ? texts.copyJournalToTeamStep4 : texts.copyJournalToTeamStep5 });
  };

  if (loading) return <Loader />;
  if (!teams.length) return <Text style={[styles.note, styles.alone]}>{texts.noTeamYet}</Text>;
  return (
    <View role="form" style={styles.form}>
      <Text style={styles.note}>{isOwner ? texts.teamJournalMoveWarn1 : texts.teamJournalCopyWarn}</Text>
      <RadioGroup
        label={texts.selectTeam}
        options={teams.map((one) => ({ roleId: one.id, title: nameOfTeam(one) ?? texts.teamOpt4 }))}
        active={team?.id}
        onPress={(_, next) => {
          setTeam(next);
          // A group belongs to one team, so a choice made for the previous team must not be sent
          // with the next.
          setGroup(undefined);
        }}
      />
      {team && <Groups team={team} groupId={groupId ?? team.id} onChange={setGroup} />}
      {staying.length > 0 && (
        <Text role="status" style={styles.note}>
          {fillText(texts.momentsStay, { '{_}': staying.join(', ') })}
        </Text>
      )}
      {isOwner && (
        <Checkbox labelled label={texts.deleteJournallbl} value={keepCopy} onPress={(keeps) => setKeep(keeps)} />
      )}
      {/* What the team gets then is another journal. */}
      {keepCopy && <Text style={styles.caption}>{fillText(texts.copyOf, { '{_}': journal.name ?? '' })}</Text>}
      {progress && (
        <Text role="status" style={styles.progress}>
          {progress}
        </Text>
      )}
      <MainButton
        title={isOwner ? texts.moveToTeam : texts.copyToTeam}
        loading={copying}
        disabled={!team}
        onPress={copy}
        style={styles.button}
      />
    </View>
  );
}

/** Names of those whose moments wouldn't come along. */
function useStaying(story: string, teamId: string | undefined): string[] {
  // The team is stored with the names so that an answer can be matched to the team it was asked
  // for.
  const [found, setFound] = useState<{ teamId: string; names: string[] }>();
  useEffect(() => {
    if (!teamId) return undefined;
    // Cleared when the team or journal changes or the sheet's content goes away, so that a late
    // answer is ignored. Failed requests are ignored too, and no names are shown.
    let wanted = true;
    void whoStays(story, teamId).then((answer) => {
      if (wanted && answer.success) setFound({ teamId, names: answer.data.staying });
    });
    return () => void (wanted = false);
  }, [story, teamId]);
  // Between choosing another team and its answer, the names found still belong to the former team;
  // comparing the ids gives an empty list meanwhile.
  return found && found.teamId === teamId ? found.names : [];
}

function Groups({ team, groupId, onChange }: { team: MyTeam; groupId: string; onChange: (id: string) => void }) {
  const texts = useStrings();
  const styles = useStyle(CopyJournal);
  const { groups } = useTeamGroups(team);
  // A team without groups leaves nothing to choose, so the heading disappears as well.
  if (!groups.length) return null;
  // The first entry means no group and uses the team's id, which matches what NewCopy passes as
  // the active one before a choice is made.
  const options = [
    { roleId: team.id, title: texts.noGroup },
    ...groups.map(({ id, groupName }) => ({ roleId: id, title: groupName ?? '' })),
  ];
  return (
    <View>
      <Text style={styles.caption}>{texts.selectGroup}</Text>
      <RadioGroup label={texts.selectGroup} options={options} active={groupId} onPress={(_, next) => onChange(next)} />
    </View>
  );
}
