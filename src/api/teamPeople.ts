import type { ImportState } from '../../schema/teamImport.ts';
import { ENV_CONFIG } from '../device/config.ts';
import { randomId } from '../device/ids.ts';
import type { ItemOf } from '../graphql/records.ts';
import type { ApiResult } from '../lib/records.ts';
import { useMain } from '../state/main.ts';
import { post } from './links.ts';
import { useNews } from './live.ts';
import { _uploadFileToS3 } from './media.ts';
import { useList, useWhole, type Listed } from './read.ts';
import { groupWrites, sendAll, sendTeamWrite } from './teamChanges.ts';
import type { MyTeam } from './teams.ts';

type Link = ItemOf<'narevoParentTeamByTeamIdMember'>;
/** A grown-up in a team, with what ties them to it. */
export type Manager = NonNullable<Link['narevoParent']> & { link: Omit<Link, 'narevoParent'> };

/** The grown-ups of a team: oneself first, then those who came last. */
export function useTeamManagers(teamId: string): Listed<Manager> {
  const me = useMain(({ awsUser }) => awsUser?.id);
  const { items, ...list } = useList('narevoParentTeamByTeamIdMember', { teamId, sortDirection: 'DESC' });
  useWhole({ items, more: list.more });
  useNews('teams', (what) => (what === null || what === teamId) && list.look());
  const people = items.flatMap(({ narevoParent, ...link }) =>
    narevoParent && !narevoParent._deleted ? { ...narevoParent, link } : [],
  );
  return { ...list, items: people.sort((a, b) => Number(b.id === me) - Number(a.id === me)) };
}

/** Somebody who has been asked to be in a team, by their id or an address. */
export type Asked = ItemOf<'narevoTeamInvitesByTeam'>;

/** Those who haven't answered yet, for whoever may ask people: the newest first. */
export function useAsked({ id, may }: MyTeam): Asked[] {
  const teamId = may?.manage ? id : '';
  const { items, more, look } = useList('narevoTeamInvitesByTeam', { teamId, sortDirection: 'DESC' });
  useWhole({ items, more });
  useNews('teams', (what) => (what === null || what === teamId) && look());
  return items.filter(({ status, narevoUser, emailOrPhone }) => status === 'pending' && (narevoUser ?? emailOrPhone));
}

/** Takes the question back. */
export const withdraw = ({ id }: Asked): Promise<ApiResult> => sendTeamWrite('deleteNarevoTeamInvites', { id });

/** Whom the signed-in person follows. */
export function useFollowed() {
  const followerId = useMain(({ awsUser }) => awsUser?.id) ?? '';
  const { items } = useList('getPeopleIFollow', { followerId, limit: 20 });
  return items.flatMap(({ narevoUser }) => narevoUser ?? []);
}

/** The journals that somebody writes for a team, without those that one may not read. */
export const journalsFor = ({ narevoStorybooks }: Manager, teamId: string) =>
  (narevoStorybooks?.items ?? []).filter(
    ({ _deleted, narevoTeamStorybooks }) =>
      !_deleted && narevoTeamStorybooks?.items.some((link) => !link._deleted && link.teamId === teamId),
  );

/** The ids of the sub-groups of a team that somebody belongs to. */
export const groupsOfManager = ({ narevoUserGroups }: Manager) =>
  (narevoUserGroups?.items ?? []).filter(({ _deleted }) => !_deleted);

export type TeamRoleRecord = ItemOf<'listNarevoParentPermissionss'>;

/** The roles that can be given in a team: only one that is divided has admins of sub-groups. */
export function useRoles({ enabledSubGroups }: Pick<MyTeam, 'enabledSubGroups'>): TeamRoleRecord[] {
  const { items } = useList('listNarevoParentPermissionss', {});
  return items.filter(({ roleId }) => enabledSubGroups || !isGroupRole(roleId));
}

export const isGroupRole = (roleId: string | null | undefined): boolean => roleId?.includes('group') === true;

/** Asks somebody, by their id or by an address, to be in a team. */
export const askToJoin = (
  teamId: string,
  whom: { userId: string } | { emailOrPhone: string },
  roleId: string | null = null,
  groups: readonly string[] = [],
): Promise<ApiResult> =>
  sendTeamWrite('createNarevoTeamInvites', { id: randomId(), teamId, ...whom, roleId, groups: [...groups] });

/** Answers the question whether one wants to be in a team. */
export const answerTeamInvite = (id: string, accepted: boolean): Promise<ApiResult> =>
  sendTeamWrite('updateNarevoTeamInvites', { id, status: accepted ? 'joined' : 'rejected' });

/** Changes what somebody is in a team and the sub-groups there that they belong to. Those of other teams stay. */
export function __updateTeamManagerForTeam(
  manager: Manager,
  roleId: string | null,
  groups: readonly string[],
  all: readonly { id: string }[],
): Promise<ApiResult> {
  const before = groupsOfManager(manager).filter(({ groupId }) => all.some(({ id }) => id === groupId));
  return sendAll([
    ...(roleId === manager.link.roleId
      ? []
      : [() => sendTeamWrite('updateNarevoParentTeams', { id: manager.link.id, roleId })]),
    ...groupWrites(manager.id, before, groups),
  ]);
}

/** Takes somebody out of a team, with all that tied them to it. */
export const __deleteTeamManager = ({ link }: Manager): Promise<ApiResult> =>
  sendTeamWrite('deleteNarevoParentTeams', { id: link.id });

/** The conversations of a team by the id of the team or sub-group that they are for. */
export function useTeamChats(teamId: string): ReadonlyMap<string, string> {
  const { items, look } = useList('narevoGroupChatByTeam', { teamId });
  useNews('teams', (what) => (what === null || what === teamId) && look());
  return new Map(items.flatMap(({ groupId, chimeGroupId }) => (chimeGroupId ? [[groupId, chimeGroupId]] : [])));
}

/** Gives a team or sub-group a conversation. There is one for each, however often it is asked for. */
export const __createTeamChat = (groupId: string, teamId: string) =>
  sendTeamWrite('createNarevoGroupChat', { groupId, teamId });

/** Has a list of members taken in. Gives the name by which one learns how far it is. */
export async function importMembers(
  file: { path: string; filename: string },
  teamId: string,
  sendEmailTo: string | null,
): Promise<ApiResult<{ id: string }>> {
  try {
    const ending = /\.[a-z\d]{1,10}$/i.exec(file.filename)?.[0].toLowerCase() ?? '';
    const filename = await _uploadFileToS3(file.path, ending, 'teams-import');
    // Journals need this file, and nothing of what is known about telephones.
    const { callingCode, usualCountry } = await import('./phone.ts');
    const from = callingCode(usualCountry());
    return await post(ENV_CONFIG.CHILD_ACCOUNT_IMPORT_API, { filename, teamId, sendEmailTo, callingCode: from });
  } catch (error) {
    return { success: false, error };
  }
}

export const importState = (id: string): Promise<ApiResult<ImportState>> =>
  post(`${ENV_CONFIG.CHILD_ACCOUNT_IMPORT_API}/${encodeURIComponent(id)}`);

interface JournalCopy {
  id: string;
  story: string;
  teamId: string;
  groupId: string | null;
  keepCopy: boolean;
}

/** Copies a journal to a team, or moves it there: wholly or not at all. */
export const copyStory = (copy: JournalCopy): Promise<ApiResult<{ id: string }>> => post('/v1/teamcopies', copy);

/** Names of those whose moments wouldn't come along. */
export const whoStays = (story: string, teamId: string): Promise<ApiResult<{ staying: string[] }>> =>
  post('/v1/teamcopies', { story, teamId });
