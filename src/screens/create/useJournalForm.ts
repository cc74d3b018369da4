import { useContext, useEffect } from 'react';

import {
  changeJournalFrom,
  copyTemplateAs,
  createJournalFrom,
  formOf,
  type JournalForm,
  type Source,
} from '../../api/journalForm.ts';
import type { JournalHere } from '../../api/journals.ts';
import { fromToday } from '../../api/moments.ts';
import { useTeamGroups } from '../../api/teamParts.ts';
import { currentTeamId, useMyTeams } from '../../api/teams.ts';
import { goBack } from '../../components/header/BackButton.tsx';
import { mayBecomePublic } from '../../components/journals/mayBecomePublic.ts';
import { InTab } from '../../components/screen/inTab.ts';
import { leadToFriends } from '../../components/sharing/leadToFriends.ts';
import { askWhoReturns } from '../../components/sharing/openAgain.ts';
import { Strings } from '../../i18n/index.ts';
import { _formatData, type ApiResult } from '../../lib/records.ts';
import { showFailure } from '../../messages/showFailure.ts';
import { showToast } from '../../messages/toast.ts';
import { closePages, fromHere, goTo, replaceWith, useParams } from '../../navigation/navigation.ts';
import { preloadScreen } from '../../navigation/screens.tsx';
import { refusedDraft, useDraft } from '../../session/drafts.ts';
import { MainContext, useMain } from '../../state/main.ts';

/** The page below shows the journal; without a network, this says that the server will hear of it later. */
function tellLater(): void {
  if (MainContext.get().netState !== false) return;
  const { journalSaved: text1, syncWhenInternetAvailable: text2 } = Strings;
  showToast({ type: 'success', position: 'bottom', text1, text2 });
}

/**
 * The questions about a journal, and what saving the answers does. Without a journal a new one is made; `template` is
 * one to begin with, as far as this device has read it. The questions may stand on several `pages`, one above the other.
 */
export function useJournalForm(journal?: JournalHere, template?: Source | 'partly', pages = 1) {
  const inTab = useContext(InTab);
  const { from, isEnableAiPrompt, refused } = useParams('CreateJournalTabletContainer');
  const person = useMain(({ awsUser }) => awsUser);
  const isChild = person?.acccountType === 'child';
  const begin = formOf(journal);
  if (template) begin.visibility = 'private';
  if (from === 'team') Object.assign(begin, { visibility: 'team', teamId: currentTeamId() });
  const name = journal ? `journal ${journal.id}` : refused ? refusedDraft(refused) : 'journal';
  const draft = useDraft(name, begin, (fields) => (isEnableAiPrompt ? { ...fields, allowAIPrompts: true } : fields));
  const { fields, before, settle } = draft;

  const teams = useMyTeams();
  const team = teams.find(({ id }) => id === fields.teamId) ?? teams[0];
  const { groups } = useTeamGroups(team);
  const groupId = fields.groupId ?? (isChild ? (groups[0]?.id ?? null) : null);
  const form: JournalForm = { ...fields, teamId: team?.id ?? null, groupId };

  const write = async (former: { letBackIn?: boolean }): Promise<ApiResult<string | undefined>> => {
    if (!person) return _formatData(false, 'notSignedIn');
    if (template === 'partly') return copyTemplateAs(journal!.id, form, person);
    if (!journal || template)
      return createJournalFrom(form, person, template && { ...template, moments: fromToday(template.moments) });
    const changed = await changeJournalFrom(journal, form, before, person, former);
    return changed.success ? _formatData(true, undefined) : changed;
  };
  useEffect(() => {
    // Saving leads there at once, whatever the network does by then.
    void preloadScreen('NewStoryDetailsContainer');
  }, []);
  const open = (storyId: string) => {
    const localImage = fields.uncovered ? null : (journal?.signedImage?.largeImage ?? null);
    const page = { storyId, localImage, created: true };
    if (!inTab) return replaceWith('NewStoryDetailsContainer', page);
    // The form stays in its tab, and is there for the next journal.
    draft.discard();
    goTo('NewStoryDetailsContainer', page);
  };
  const save = async () => {
    const opens = form.visibility === 'public' && before.visibility !== 'public';
    if (opens && !(await mayBecomePublic(journal?.numberActiveMoments ?? 0))) return;
    const former = !journal || template || form.visibility === before.visibility ? {} : await askWhoReturns(journal);
    if (!former) return;
    const lead = fromHere();
    const saved = await write(former);
    if (!saved.success) return showFailure(saved.error);
    settle();
    lead(() => {
      closePages(pages - 1);
      if (saved.data) open(saved.data);
      else goBack();
      if (form.visibility === 'friends' && (saved.data || before.visibility !== 'friends'))
        void leadToFriends(saved.data ?? journal!.id, former.letBackIn === false);
    });
    tellLater();
  };
  const forTeam = fields.visibility === 'team' || isChild;
  const maySave = Boolean(form.title.trim() && person && draft.recalled);
  return { ...draft, teams, team, groups, groupId, isChild, forTeam, save, maySave };
}

export type JournalAnswers = ReturnType<typeof useJournalForm>;

/** Whether saving makes another journal; writers of templates see theirs as new ones, too. */
export const isNewJournal = (journal?: JournalHere, template?: Source | 'partly'): boolean =>
  !journal || template !== undefined || journal.astate.endsWith('template');
