import { followWrite } from '../cloud/cache.ts';
import { toAPI } from '../cloud/records.ts';
import { randomId } from '../device/ids.ts';
import type { Group, WrittenBy } from '../graphql/records.ts';
import type { MutationInput } from '../graphql/types.ts';
import type { ApiResult } from '../lib/records.ts';
import { groupsOfChild, type Child } from './teamParts.ts';
import type { OwnTeam } from './teams.ts';

type TeamWrite = Extract<
  keyof MutationInput,
  | `${'create' | 'update' | 'delete'}Narevo${'Team' | 'Groups' | 'UserGroups' | 'ParentTeams'}`
  | `${'create' | 'update' | 'delete'}NarevoTeamInvites`
  | 'createNarevoGroupChat'
  | 'updateNarevoUser'
>;

/** Sends a write, and has the lists read again that gain or lose its record. */
export async function sendTeamWrite<Name extends TeamWrite>(
  mutationName: Name,
  input: MutationInput[Name] & ({ id: string } | { groupId: string }),
): Promise<ApiResult<WrittenBy<Name>>> {
  const sent = await toAPI(mutationName, { input });
  const id = 'id' in input ? input.id : (input as { groupId: string }).groupId;
  if (sent.success) await followWrite({ mutationName, variables: { ...input, id: id ?? '' } });
  return sent;
}

type Settings = Pick<OwnTeam, 'acccountType' | 'teamMemberVisibility' | 'enabledSubGroups'>;

export const __createTeam = (createdByUserId: string, settings: Settings) =>
  sendTeamWrite('createNarevoTeam', { id: randomId(), createdByUserId, ...settings });

type TeamFields = Pick<
  OwnTeam,
  'teamName' | 'teamImage' | 'teamMemberVisibility' | 'enabledTeamManagers' | 'selectedTeamBackground'
>;

export const __updateTeamFields = (id: string, fields: Partial<TeamFields>) =>
  sendTeamWrite('updateNarevoTeam', { id, ...fields });

/** The server ends all that the team consists of. */
export const __deleteTeam = (id: string) => sendTeamWrite('deleteNarevoTeam', { id });

export type GroupFields = Pick<Group, 'groupName' | 'groupVisibility'>;

export const __createTeamUserGroup = (id: string, narevoTeamId: string, createdByUserId: string, fields: GroupFields) =>
  sendTeamWrite('createNarevoGroups', { id, narevoTeamId, createdByUserId, ...fields });

export const __updateTeamUserGroup = (id: string, fields: GroupFields) =>
  sendTeamWrite('updateNarevoGroups', { id, ...fields });

export const __deleteTeamUserGroup = (id: string) => sendTeamWrite('deleteNarevoGroups', { id });

/** What puts somebody into these sub-groups, and out of the others that they were in before. */
export const groupWrites = (
  userId: string,
  before: readonly { id: string; groupId: string }[],
  groups: readonly string[],
) => [
  ...groups
    .filter((id) => !before.some(({ groupId }) => groupId === id))
    .map((groupId) => () => sendTeamWrite('createNarevoUserGroups', { id: randomId(), groupId, userId })),
  ...before
    .filter(({ groupId }) => !groups.includes(groupId))
    .map(
      ({ id }) =>
        () =>
          sendTeamWrite('deleteNarevoUserGroups', { id }),
    ),
];

/** Changes how others see a child, and the sub-groups that it belongs to. What was done before a failure stays. */
export async function __updateChildUser(
  child: Child,
  fields: Partial<Pick<Child, 'fullName' | 'profilePic'>>,
  groups: readonly string[],
): Promise<ApiResult> {
  const before = groupsOfChild(child);
  const changes = [
    ...(Object.keys(fields).length ? [() => sendTeamWrite('updateNarevoUser', { id: child.id, ...fields })] : []),
    ...groupWrites(child.id, before, groups),
  ];
  return sendAll(changes);
}

/** Sends several writes, one after the other, until one is refused. */
export async function sendAll(changes: readonly (() => Promise<ApiResult>)[]): Promise<ApiResult> {
  for (const change of changes) {
    const done = await change();
    if (!done.success) return done;
  }
  return { success: true, data: null };
}
