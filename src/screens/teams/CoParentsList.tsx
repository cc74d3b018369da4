/*
 * Shows the managers of a team and the people still asked to join it in one grid, with the actions
 * that the viewer's role allows. What a card can do is worked out per person from the same rule
 * that later fills its menu. A choice from the menu either opens a form or asks for confirmation
 * and removes the person. Sheets opened from here share one piece of state, so one replaces
 * another.
 */
import { useState, type ReactElement } from 'react';

import {
  __deleteTeamManager,
  groupsOfManager,
  journalsFor,
  useAsked,
  useRoles,
  useTeamManagers,
  type Asked,
  type Manager,
} from '../../api/teamPeople.ts';
import { myRoleIn, type MyTeam } from '../../api/teams.ts';
import { fillText, useStrings } from '../../i18n/index.ts';
import { isTeamForAdults, mayChangeManager, seesAll, teamPermission } from '../../lib/teamRoles.ts';
import { alert, chooseAction } from '../../messages/questions.ts';
import { showFailure } from '../../messages/showFailure.ts';
import { goTo } from '../../navigation/navigation.ts';
import { useMain } from '../../state/main.ts';
import type { Action } from './ActionCard.tsx';
import { AddAdults } from './AddAdults.tsx';
import { AskedCard } from './AskedCard.tsx';
import { countFor } from './countFor.ts';
import { EditTeamManager } from './EditTeamManager.tsx';
import { GroupsSheet } from './GroupsSheet.tsx';
import { ImportMembers } from './ImportMembers.tsx';
import { PeopleGrid } from './PeopleGrid.tsx';
import { ProfileCard } from './ProfileCard.tsx';
import { nameOfRole } from './roleName.ts';

interface Props {
  team: MyTeam;
  header: ReactElement;
  /** People alone, without what one can add. */
  hideActionButton?: boolean;
}

/**
 * Goes by the presence of the key, whatever its value. A Manager must not gain a field called
 * status, or it would be drawn as somebody who is only asked.
 */
const isAsked = (person: Manager | Asked): person is Asked => 'status' in person;
/**
 * Brings both kinds of people to the same list of { groupId }. Somebody asked has bare ids that
 * may have gaps: ['a', null, 'b'] becomes [{ groupId: 'a' }, { groupId: 'b' }], and a missing list
 * becomes an empty one.
 */
const groupsOf = (person: Manager | Asked) =>
  isAsked(person) ? (person.groups ?? []).flatMap((groupId) => (groupId ? { groupId } : [])) : groupsOfManager(person);

/**
 * The object form carries the manager to edit, and is told from the named sheets by typeof.
 * Undefined means that nothing is open.
 */
type Open = { edit: Manager } | 'adults' | 'import' | 'groups' | undefined;

/** The grown-ups of a team: those who run it, and in a team for adults its members. */
export function CoParentsList({ team, header, hideActionButton = false }: Props) {
  const texts = useStrings();
  const me = useMain(({ awsUser }) => awsUser?.id);
  const role = myRoleIn(team);
  const may = teamPermission(role);
  const adults = isTeamForAdults(team);
  const list = useTeamManagers(team.id);
  const asked = useAsked(team);
  // The forms that open from here ask for a role at once.
  useRoles(team);
  const [open, setOpen] = useState<Open>();

  // Built anew on each render, in the order in which the actions are handed to the grid;
  // hideActionButton later swaps the whole list for an empty one.
  const actions: Action[] = [];
  // A team for adults goes by the permission to manage managers, other teams by the role itself,
  // so the two conditions can't both hold.
  if (adults && may.teamManageManagers)
    actions.push(
      { look: 'blue', title: texts.addMember, onPress: () => setOpen('adults') },
      { look: 'orange', title: texts.importMembers, onPress: () => setOpen('import') },
    );
  if (!adults && ['owner', 'admin'].includes(role))
    actions.push({
      look: 'blue',
      title: texts.addAdmin,
      onPress: () => goTo('AddTeamManagerV2', { teamId: team.id }),
    });
  // Needs both the permission and a team that has sub-groups switched on, whatever kind of team it
  // is.
  if (may.subgroupManage && team.enabledSubGroups)
    actions.push({ look: 'purple', title: texts.parentCreateSubAccount, onPress: () => setOpen('groups') });

  const remove = async (person: Manager) => {
    // Removing oneself is leaving: the title, question and button change with it, but the call
    // that follows is the same.
    const own = person.id === me;
    const sure = await alert({
      title: own ? texts.leaveTeam : texts.delete,
      message: own
        ? `${texts.leaveTeamQuestion}\n${texts.journalsStayOpen}`
        : fillText(texts.removeFromTeam, { '{_}': person.fullName ?? '' }),
      buttons: [
        { text: texts.cancel, style: 'cancel' },
        { text: own ? texts.leaveTeam : texts.delete, value: true, style: 'destructive' },
      ],
    });
    // The cancel button carries no value, so only the destructive button leads on to the removal.
    if (!sure) return;
    // The list is read again only after a success; a failure is shown and leaves the list as it
    // was.
    const removed = await __deleteTeamManager(person);
    if (!removed.success) showFailure(removed.error);
    else list.again();
  };
  // Depends on the viewer's role, the other's role and whether both are the same person. A card
  // gets a menu only if this allows at least one way, so choose isn't offered with nothing to
  // choose.
  const waysFor = (person: Manager) => mayChangeManager(role, team, person.link.roleId, person.id === me);
  const choose = async (person: Manager) => {
    // Renamed because remove is already the function above that does the removing.
    const { edit, remove: removes } = waysFor(person);
    const chosen = await chooseAction<'edit' | 'delete'>({
      title: person.fullName ?? '',
      actions: [
        ...(edit ? [{ text: texts.edit, value: 'edit' as const }] : []),
        ...(removes
          ? [
              {
                text: person.id === me ? texts.leaveTeam : texts.delete,
                value: 'delete' as const,
                style: 'destructive' as const,
              },
            ]
          : []),
      ],
    });
    // An answer that is neither of the two, as when nothing was chosen, changes nothing.
    if (chosen === 'edit') setOpen({ edit: person });
    if (chosen === 'delete') await remove(person);
  };

  const close = () => setOpen(undefined);
  return (
    <>
      <PeopleGrid
        team={team}
        list={{ ...list, items: [...list.items, ...asked], more: undefined }}
        actions={hideActionButton ? [] : actions}
        groupsOf={groupsOf}
        card={(person, groups) =>
          isAsked(person) ? (
            <AskedCard person={person} groups={groups} />
          ) : (
            <ProfileCard
              person={person}
              own={person.id === me}
              role={nameOfRole(texts, person.link.roleId)}
              journals={countFor(journalsFor(person, team.id), seesAll(role) || person.id === me)}
              groups={groups}
              onMenu={waysFor(person).edit || waysFor(person).remove ? () => choose(person) : undefined}
            />
          )
        }
        empty={{ picture: 'cult_adult', message: texts.noTeamAdmin }}
        header={header}
      />
      {open === 'groups' && <GroupsSheet team={team} onClose={close} />}
      {open === 'adults' && <AddAdults team={team} members={list.items} onClose={close} />}
      {open === 'import' && <ImportMembers team={team} onClose={close} onDone={list.again} />}
      {typeof open === 'object' && <EditTeamManager team={team} manager={open.edit} onClose={close} />}
    </>
  );
}
