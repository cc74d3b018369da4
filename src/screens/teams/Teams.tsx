import { useState, type ReactElement } from 'react';

import { groupsOfChild, useTeamChildren, useTeamGroups, type Child } from '../../api/teamParts.ts';
import { myRoleIn, type MyTeam } from '../../api/teams.ts';
import { __deleteUserAccount } from '../../cloud/accountsSecurity.ts';
import { Loader } from '../../components/loaders/Loader.tsx';
import { Strings, useStrings } from '../../i18n/index.ts';
import { seesAll, teamPermission } from '../../lib/teamRoles.ts';
import { askToDelete } from '../../messages/askToDelete.ts';
import { chooseAction } from '../../messages/questions.ts';
import { showFailure } from '../../messages/showFailure.ts';
import { proved } from '../../session/proof.ts';
import { useMain } from '../../state/main.ts';
import type { Action } from './ActionCard.tsx';
import { AddTeamMembers } from './AddTeamMembers.tsx';
import { countFor } from './countFor.ts';
import { GroupsSheet } from './GroupsSheet.tsx';
import { ImportMembers } from './ImportMembers.tsx';
import { PeopleGrid } from './PeopleGrid.tsx';
import { ProfileCard } from './ProfileCard.tsx';
import { ResetTeamPassword } from './ResetTeamPassword.tsx';

interface Props {
  team: MyTeam;
  header: ReactElement;
}

/** What is open above the children: the form for a new one (null) or for one of them, a password, the sub-groups. */
type Open = { form: Child | null } | { password: Child } | 'groups' | 'import' | undefined;

const chooseFor = ({ fullName }: Child) =>
  chooseAction<'edit' | 'delete' | 'reset'>({
    title: fullName ?? '',
    actions: [
      { text: Strings.edit, value: 'edit' },
      { text: Strings.delete, value: 'delete', style: 'destructive' },
      { text: Strings.reset, value: 'reset' },
    ],
  });

/** The children of a team. */
export function Teams({ team, header }: Props) {
  const texts = useStrings();
  const me = useMain(({ awsUser }) => awsUser?.id);
  const role = myRoleIn(team);
  const may = teamPermission(role);
  const { peopled: groups } = useTeamGroups(team);
  const list = useTeamChildren(team.id);
  const [open, setOpen] = useState<Open>();
  const [deleting, setDeleting] = useState(false);

  const isSeen = (child: Child) =>
    role !== 'groupAdmin' ||
    child.parentId === me ||
    groupsOfChild(child).some(({ groupId }) => groups.some(({ id }) => id === groupId));
  const actions: Action[] = [];
  if (may.teamManageMembers)
    actions.push(
      { look: 'blue', title: texts.addMember, onPress: () => setOpen({ form: null }) },
      { look: 'orange', title: texts.importMembers, onPress: () => setOpen('import') },
    );
  if (may.subgroupManage && team.enabledSubGroups)
    actions.push({ look: 'purple', title: texts.parentCreateSubAccount, onPress: () => setOpen('groups') });

  const remove = async ({ id, fullName }: Child) => {
    const question = `${texts.confirmationDelChild}\n${texts.childJournalsGo}`;
    if (!(await askToDelete(fullName || texts.deleteAccount, question))) return;
    setDeleting(true);
    const deleted = await proved(() => __deleteUserAccount(id));
    setDeleting(false);
    if (deleted.ok) list.again();
    else if (deleted.reason !== 'cancelled') showFailure(deleted.reason);
  };
  const choose = async (child: Child) => {
    const chosen = await chooseFor(child);
    if (chosen === 'edit') setOpen({ form: child });
    if (chosen === 'reset') setOpen({ password: child });
    if (chosen === 'delete') await remove(child);
  };

  const close = () => setOpen(undefined);
  return (
    <>
      <PeopleGrid
        team={team}
        list={{ ...list, items: list.items.filter(isSeen) }}
        actions={actions}
        groupsOf={groupsOfChild}
        card={(child, groups) => (
          <ProfileCard
            person={child}
            journals={countFor(
              child.narevoStorybooks?.items.filter((one) => !one._deleted && !one.deleteFlag),
              seesAll(role) || child.parentId === me,
            )}
            groups={groups}
            wants={child.needsPassword ? texts.needsPassword : undefined}
            onMenu={child.may?.lookAfter ? () => choose(child) : undefined}
          />
        )}
        empty={{ picture: 'cult_child', message: texts.noTeamMembers }}
        header={header}
      />
      {open === 'import' && <ImportMembers team={team} onClose={close} onDone={list.again} />}
      {open === 'groups' && <GroupsSheet team={team} onClose={close} />}
      {typeof open === 'object' && 'form' in open && (
        <AddTeamMembers team={team} groups={groups} child={open.form} onClose={close} onSaved={list.again} />
      )}
      {typeof open === 'object' && 'password' in open && (
        <ResetTeamPassword child={open.password} onClose={close} onSaved={list.again} />
      )}
      {deleting && <Loader />}
    </>
  );
}
