import type { Group } from '../graphql/records.ts';
import { useMain } from '../state/main.ts';
import { writes } from '../sync/writes.ts';
import { fromAPIProduction } from '../cloud/records.ts';
import { booksOf, type BookRecord } from './journalLists.ts';
import { useList, useRecord, type Listed } from './read.ts';
import type { ApiResult } from '../lib/records.ts';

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

const mayWrite = ({ may }: Known) => may?.addJournal === true;

/** The teams that the signed-in person belongs to, their own first. */
export function useMemberships(): Known[] {
  const me = useMain(({ awsUser }) => awsUser);
  const id = me?.id ?? '';
  const own = useList('narevoTeamsByCreatedUserId', { createdByUserId: id });
  const managed = useList('narevoParentTeamByParentId', { parentId: id });
  const { record } = useRecord('getNarevoUserTeamsForChild', { id }, me?.acccountType !== 'child');
  const memberships = [...managed.items, ...(record?.narevoTeamUsers?.items ?? []).filter(({ _deleted }) => !_deleted)];
  const teams: (Known | null)[] = [...own.items, ...memberships.map(({ narevoTeam }) => narevoTeam)];
  return teams.filter((team): team is Known => team !== null && !team._deleted);
}

/** Those for which they may write journals. */
export const useMyTeams = (): MyTeam[] => useMemberships().filter(mayWrite);

/** The journals of a team that its member may read, those changed last first. */
export function useTeamJournals(teamId: string): Listed<BookRecord> {
  const { items, ...list } = useList('narevoTeamStorybooksByTeam', { teamId });
  return { ...list, items: booksOf(items.map(({ narevoStorybook }) => narevoStorybook)) };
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

/** What a team is called: many have no name of their own. */
export const nameOfTeam = ({ teamName, createdByNarevoUser }: MyTeam): string | undefined =>
  teamName || createdByNarevoUser?.fullName || undefined;
