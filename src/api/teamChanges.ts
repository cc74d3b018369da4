import { followWrite } from '../cloud/cache.ts';
import { toAPI } from '../cloud/records.ts';
import { randomId } from '../device/ids.ts';
import type { Group, WrittenBy } from '../graphql/records.ts';
import type { MutationInput } from '../graphql/types.ts';
import type { ApiResult } from '../lib/records.ts';
import { groupsOfChild, type Child, type OwnTeam } from './teams.ts';

type TeamWrite = Extract<
  keyof MutationInput,
  `${'create' | 'update' | 'delete'}Narevo${'Team' | 'Groups' | 'UserGroups'}` | 'updateNarevoUser'
>;

/** Sends a write, and has the lists read again that gain or lose its record. */
async function send<Name extends TeamWrite>(
  mutationName: Name,
  input: MutationInput[Name] & { id: string },
): Promise<ApiResult<WrittenBy<Name>>> {
  const sent = await toAPI(mutationName, { input });
  if (sent.success) await followWrite({ mutationName, variables: input });
  return sent;
}

type Settings = Pick<OwnTeam, 'acccountType' | 'teamMemberVisibility' | 'enabledSubGroups'>;

export const __createTeam = (createdByUserId: string, settings: Settings) =>
  send('createNarevoTeam', { id: randomId(), createdByUserId, ...settings });

type TeamFields = Pick<
  OwnTeam,
  'teamName' | 'teamImage' | 'teamMemberVisibility' | 'enabledTeamManagers' | 'selectedTeamBackground'
>;

export const __updateTeamFields = (id: string, fields: Partial<TeamFields>) =>
  send('updateNarevoTeam', { id, ...fields });

/** The server ends all that the team consists of. */
export const __deleteTeam = (id: string) => send('deleteNarevoTeam', { id });

export type GroupFields = Pick<Group, 'groupName' | 'groupVisibility'>;

export const __createTeamUserGroup = (narevoTeamId: string, createdByUserId: string, fields: GroupFields) =>
  send('createNarevoGroups', { id: randomId(), narevoTeamId, createdByUserId, ...fields });

export const __updateTeamUserGroup = (id: string, fields: GroupFields) => send('updateNarevoGroups', { id, ...fields });

export const __deleteTeamUserGroup = (id: string) => send('deleteNarevoGroups', { id });

/** Changes how others see a child, and the sub-groups that it belongs to. What was done before a failure stays. */
export async function __updateChildUser(
  child: Child,
  fields: Partial<Pick<Child, 'fullName' | 'profilePic'>>,
  groups: readonly string[],
): Promise<ApiResult> {
  const before = groupsOfChild(child);
  const changes = [
    ...(Object.keys(fields).length ? [() => send('updateNarevoUser', { id: child.id, ...fields })] : []),
    ...groups
      .filter((id) => !before.some(({ groupId }) => groupId === id))
      .map((groupId) => () => send('createNarevoUserGroups', { id: randomId(), groupId, userId: child.id })),
    ...before
      .filter(({ groupId }) => !groups.includes(groupId))
      .map(
        ({ id }) =>
          () =>
            send('deleteNarevoUserGroups', { id }),
      ),
  ];
  for (const change of changes) {
    const done = await change();
    if (!done.success) return done;
  }
  return { success: true, data: null };
}
