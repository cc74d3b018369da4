import { groupsOf, moveToGroup } from '../../api/teamParts.ts';
import { fromAPIProduction } from '../../cloud/records.ts';
import { fillText, Strings } from '../../i18n/index.ts';
import { alert, chooseAction, type Answer } from '../../messages/questions.ts';
import { showToast } from '../../messages/toast.ts';
import { goTo } from '../../navigation/navigation.ts';
import { MainContext } from '../../state/main.ts';
import { IMAGES } from '../../theme/images.ts';
import type { ShownJournal } from './shown.ts';

const makePrivate = ({ may, narevoUser }: ShownJournal): Promise<'private' | undefined> =>
  alert<'private'>({
    title: Strings.makeJournalPrivateTitle,
    // A child goes on seeing what it has written.
    message:
      may?.role === 'owner'
        ? Strings.makeJournalPrivateDesc
        : fillText(Strings.makeChildJournalPrivate, { '{_}': narevoUser?.fullName ?? '' }),
    cancelable: true,
    buttons: [
      { text: Strings.cancel, style: 'cancel' },
      { text: Strings.confirm, value: 'private' },
    ],
  });

/** Whether others have written in a journal, also further on than its page has read. Without an answer they may have. */
async function othersWrite({ id, userId }: ShownJournal): Promise<boolean> {
  const found = await fromAPIProduction('momentWriters', { storybookId: id, filter: { userId: { ne: userId } } });
  return found?.data.length !== 0;
}

/** Milliseconds after which the menu opens without them, whatever the network does. */
const patience = 1500;

/** The sub-groups of its team to which a journal can move. While others write in it, it stays where they are. */
async function placesFor(journal: ShownJournal, teamId: string, groupId = teamId): Promise<Answer<string>[]> {
  const asked = Promise.all([groupsOf(teamId, journal.may?.teamRole), othersWrite(journal)]);
  const late = new Promise<undefined>((resolve) => setTimeout(resolve, patience));
  const [groups, stays] = (await Promise.race([asked, late]).catch(() => undefined)) ?? [[], true];
  const others = groups.filter(({ id }) => id !== groupId);
  if (stays || !others.length) return [];
  return [
    ...(groupId === teamId ? [] : [{ text: Strings.noGroup, value: teamId }]),
    ...others.map(({ id, groupName }) => ({ text: groupName ?? '', value: id })),
  ];
}

/** Has a journal belong to another sub-group of its team, or to all of it. */
async function changeGroup(linkId: string, places: readonly Answer<string>[]): Promise<void> {
  const chosen = await chooseAction({ title: Strings.selectGroup, actions: places });
  if (!chosen) return;
  const moved = await moveToGroup(linkId, chosen);
  if (moved.success) showToast({ type: 'success', text2: Strings.subgroupChanged });
}

/** Asks what is to become of a journal that belongs to a team. */
export async function chooseForTeam(journal: ShownJournal): Promise<'private' | undefined> {
  const link = journal.narevoTeamStorybooks?.items.find(({ _deleted }) => !_deleted);
  const isChild = MainContext.get().awsUser?.acccountType === 'child';
  const { id: linkId, teamId, groupId, narevoTeam } = link ?? {};
  const moves = linkId && teamId && narevoTeam?.enabledSubGroups && !isChild;
  const places = moves ? await placesFor(journal, teamId, groupId ?? undefined) : [];
  const choice = await chooseAction<'private' | 'group' | 'go'>({
    title: Strings.changeTo,
    actions: [
      ...(journal.may?.delete
        ? [{ text: Strings.makePrivate, value: 'private' as const, icon: IMAGES.lock_black }]
        : []),
      ...(places.length
        ? [{ text: Strings.changeJournalGroup, value: 'group' as const, icon: IMAGES.teams_outlined }]
        : []),
      { text: Strings.goToTeam, value: 'go', icon: IMAGES.teams_outlined },
    ],
  });
  if (choice === 'private') return makePrivate(journal);
  if (choice === 'group' && linkId) await changeGroup(linkId, places);
  if (choice === 'go') goTo('DashBoard', { screen: 'HomeNavigator', params: { tab: 'teams', teamId } });
  return undefined;
}
