import { groupsOf, moveToGroup } from '../../api/teamParts.ts';
import type { ShownMoment } from '../../graphql/records.ts';
import { Strings } from '../../i18n/index.ts';
import { alert, chooseAction } from '../../messages/questions.ts';
import { showToast } from '../../messages/toast.ts';
import { goTo } from '../../navigation/navigation.ts';
import { MainContext } from '../../state/main.ts';
import { IMAGES } from '../../theme/images.ts';
import type { ShownJournal } from './shown.ts';

interface TeamLink {
  id: string;
  teamId: string;
  groupId?: string | null;
}

const makePrivate = (): Promise<'private' | undefined> =>
  alert<'private'>({
    title: Strings.makeJournalPrivateTitle,
    message: Strings.makeJournalPrivateDesc,
    cancelable: true,
    buttons: [
      { text: Strings.cancel, style: 'cancel' },
      { text: Strings.confirm, value: 'private' },
    ],
  });

/** Has a journal belong to another sub-group of its team, or to all of it. */
async function changeGroup({ id, teamId, groupId }: TeamLink, roleId: string | null | undefined): Promise<void> {
  const groups = [{ id: teamId, groupName: Strings.noGroup }, ...(await groupsOf(teamId, roleId))];
  const others = groups.filter((group) => group.id !== (groupId ?? teamId));
  if (!others.length) return void alert({ title: Strings.noGroups });
  const actions = others.map(({ id, groupName }) => ({ text: groupName ?? '', value: id }));
  const chosen = await chooseAction({ title: Strings.selectGroup, actions });
  if (!chosen) return;
  const moved = await moveToGroup(id, chosen);
  if (moved.success) showToast({ type: 'success', text2: Strings.subgroupChanged });
}

/** Asks what is to become of a journal that belongs to a team. While others write in it, it stays where they are. */
export async function chooseForTeam(
  journal: ShownJournal,
  moments: readonly ShownMoment[],
): Promise<'private' | undefined> {
  const link = journal.narevoTeamStorybooks?.items.find(({ _deleted }) => !_deleted);
  const isChild = MainContext.get().awsUser?.acccountType === 'child';
  const moves =
    !isChild && link?.narevoTeam?.enabledSubGroups && moments.every(({ userId }) => userId === journal.userId);
  const choice = await chooseAction<'private' | 'group' | 'go'>({
    title: Strings.changeTo,
    actions: [
      ...(journal.may?.delete
        ? [{ text: Strings.makePrivate, value: 'private' as const, icon: IMAGES.lock_black }]
        : []),
      ...(moves ? [{ text: Strings.changeJournalGroup, value: 'group' as const, icon: IMAGES.teams_outlined }] : []),
      { text: Strings.goToTeam, value: 'go', icon: IMAGES.teams_outlined },
    ],
  });
  if (choice === 'private') return makePrivate();
  if (choice === 'group') await changeGroup(link as TeamLink, journal.may?.teamRole);
  if (choice === 'go') goTo('DashBoard', { screen: 'HomeNavigator', params: { tab: 'teams', teamId: link?.teamId } });
  return undefined;
}
