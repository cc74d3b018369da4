import type { Group } from '../graphql/records.ts';
import { useMain } from '../state/main.ts';
import { writes } from '../sync/writes.ts';
import { fromAPIProduction } from './documents.ts';
import { useList, useRecord } from './read.ts';
import type { ApiResult } from './records.ts';
import { TEAM_PERMISSIONS } from './tables.ts';

/** A team to write journals for. */
export interface MyTeam {
  id: string;
  teamName: string | null;
  teamMemberVisibility: string | null;
  enabledSubGroups: boolean | null;
  createdByNarevoUser?: { fullName: string | null } | null;
}

interface Known extends MyTeam {
  may: { role: string | null; addJournal: boolean | null } | null;
  _deleted: boolean | null;
}

const mayWrite = (team: Known | null): team is Known =>
  team?.may?.addJournal === true && !team._deleted && team.may.role !== TEAM_PERMISSIONS.narevoTeamViewer;

/** The teams for which the signed-in person may write journals, their own first. */
export function useMyTeams(): MyTeam[] {
  const me = useMain(({ awsUser }) => awsUser);
  const id = me?.id ?? '';
  const own = useList('narevoTeamsByCreatedUserId', { createdByUserId: id });
  const managed = useList('narevoParentTeamByParentId', { parentId: id });
  const { record } = useRecord('getNarevoUserTeamsForChild', { id }, me?.acccountType !== 'child');
  const memberships = [...managed.items, ...(record?.narevoTeamUsers?.items ?? []).filter(({ _deleted }) => !_deleted)];
  const teams: (Known | null)[] = [...own.items, ...memberships.map(({ narevoTeam }) => narevoTeam)];
  return teams.filter(mayWrite);
}

/** The sub-groups of a team that the person may write for; children have those that they are in. */
export function useMyGroups(narevoTeamId: string): Group[] {
  const me = useMain(({ awsUser }) => awsUser);
  const { items } = useList('narevoGroupByTeamId', { narevoTeamId, userId: me?.id ?? '' });
  return me?.acccountType === 'child' ? items.filter(({ narevoUserGroups }) => narevoUserGroups?.items.length) : items;
}

export const groupsOf = async (narevoTeamId: string): Promise<Group[]> =>
  (await fromAPIProduction('narevoGroupByTeamId', { narevoTeamId }))?.data ?? [];

/** Has a journal belong to another sub-group of its team; the team's own id stands for all of it. */
export const moveToGroup = (id: string, groupId: string): Promise<ApiResult> =>
  writes.enqueueOptimisticMutation({ mutationName: 'updateNarevoTeamStorybooks', variables: { id, groupId } });
