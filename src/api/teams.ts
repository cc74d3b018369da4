import { documentOf } from '../cloud/documents.ts';
import { filterDeleted, fromAPIProduction } from '../cloud/records.ts';
import type { Group, ItemOf } from '../graphql/records.ts';
import type { ApiResult } from '../lib/records.ts';
import { groupsFor, roleOf, teamPermission, type TeamRole } from '../lib/teamRoles.ts';
import { MainContext, useMain } from '../state/main.ts';
import { TeamsContext, useTeams } from '../state/teams.ts';
import { writes } from '../sync/writes.ts';
import { isSeen, type BookRecord } from './journalLists.ts';
import { useNews } from './live.ts';
import { useList, useRecord, type Listed } from './read.ts';

export type OwnTeam = ItemOf<'narevoTeamsByCreatedUserId'>;
/** A team as everybody in it knows it. */
export type MyTeam = Pick<
  OwnTeam,
  | 'id'
  | 'createdByUserId'
  | 'teamName'
  | 'teamImage'
  | 'teamMemberVisibility'
  | 'enabledSubGroups'
  | 'enabledTeamManagers'
  | 'selectedTeamBackground'
  | 'acccountType'
  | 'createdByNarevoUser'
  | 'may'
  | '_version'
  | '_deleted'
>;

interface Read {
  /** The first answer is still to come. */
  loading: boolean;
  failed: boolean;
  again: () => void;
}

/** Several readings as one. */
const together = (...all: Read[]): Read => ({
  loading: all.some(({ loading }) => loading),
  failed: all.some(({ failed }) => failed),
  again: () => all.forEach(({ again }) => again()),
});

/** Those that are there for somebody: grown-ups don't see a team while its owner has switched teams off. */
export function shownTeams<Own extends MyTeam, Other extends MyTeam>(
  person: { acccountType?: string | null } | null,
  own: readonly Own[],
  others: readonly (Other | null)[],
): (Own | Other)[] {
  const isChild = person?.acccountType === 'child';
  const isOn = (team: Other) => isChild || team.createdByNarevoUser?.acccountType === 'parent';
  return [
    ...(person?.acccountType === 'parent' ? own : []),
    ...others.filter((team): team is Other => team !== null && !team._deleted && isOn(team)),
  ];
}

/** The teams that the signed-in person belongs to, their own first. */
export function useTeamsData(): Read & { teams: MyTeam[] } {
  const me = useMain(({ awsUser }) => awsUser);
  const id = me?.id ?? '';
  const isChild = me?.acccountType === 'child';
  const own = useList('narevoTeamsByCreatedUserId', { createdByUserId: id });
  const managed = useList('narevoParentTeamByParentId', { parentId: id });
  const { record, ...joined } = useRecord('getNarevoUserTeamsForChild', { id }, !isChild);
  const read = together(own, managed, ...(isChild ? [joined] : []));
  useNews('teams', read.again);
  const memberships = (record?.narevoTeamUsers?.items ?? []).filter(({ _deleted }) => !_deleted);
  const others = [...managed.items, ...memberships].map(({ narevoTeam }) => narevoTeam);
  return { ...read, teams: shownTeams(me, own.items, others) };
}

/** Those for which they may write journals. */
export const useMyTeams = (): MyTeam[] => useTeamsData().teams.filter(({ may }) => may?.addJournal === true);

/** Whether there is one of these. What the device knows already is answer enough. */
export async function hasMyTeam(): Promise<boolean> {
  const { appoloClient, awsUser: me } = MainContext.get();
  if (!appoloClient || !me || me.acccountType === 'child') return false;
  const page = { nextToken: null };
  const fetchPolicy = 'cache-first';
  try {
    const [own, managed] = await Promise.all([
      appoloClient.query({
        query: documentOf('narevoTeamsByCreatedUserId'),
        variables: { createdByUserId: me.id, ...page },
        fetchPolicy,
      }),
      appoloClient.query({
        query: documentOf('narevoParentTeamByParentId'),
        variables: { parentId: me.id, ...page },
        fetchPolicy,
      }),
    ]);
    const others = filterDeleted(managed.data?.NarevoParentTeamByParentId?.items);
    return shownTeams(
      me,
      filterDeleted(own.data?.NarevoTeamsByCreatedUserId?.items),
      others.map(({ narevoTeam }) => narevoTeam),
    ).some(({ may }) => may?.addJournal === true);
  } catch {
    return false;
  }
}

/** The team that the signed-in person has made, also while teams are switched off. */
export function useOwnTeam(): Read & { team: OwnTeam | undefined } {
  const { items, ...read } = useList('narevoTeamsByCreatedUserId', {
    createdByUserId: useMain(({ awsUser }) => awsUser?.id) ?? '',
  });
  return { ...read, team: items[0] };
}

/** The team that they have opened, of several. */
export function useCurrentTeam(): Read & { team: MyTeam | undefined; teams: MyTeam[] } {
  const read = useTeamsData();
  const chosen = useTeams(({ teamSettings }) => teamSettings);
  return { ...read, team: read.teams.find(({ id }) => id === chosen) ?? read.teams[0] };
}

export const currentTeamId = (): string | null => TeamsContext.get().teamSettings;

/** What the signed-in person is in a team. */
export const myRoleIn = (team: Pick<MyTeam, 'may'> | undefined): TeamRole => roleOf(team?.may?.role);

/** Reads a list of a team again as soon as something happens there. */
const useTeamNews = (teamId: string | undefined, look: () => unknown): void =>
  useNews(teamId === undefined ? undefined : 'teams', (what) => (what === null || what === teamId) && look());

interface Groups extends Read {
  all: Group[];
  /** Those that the person sees: people without a hand in all of the team see their own. */
  groups: Group[];
  /** Those in which they find others: whoever places people finds them everywhere. */
  peopled: Group[];
}

/** The sub-groups of a team, each with the signed-in person's membership of it. A team that isn't divided has none. */
export function useTeamGroups(team: MyTeam | undefined): Groups {
  const userId = useMain(({ awsUser }) => awsUser?.id) ?? '';
  const { items, look, ...read } = useList('narevoGroupByTeamId', { narevoTeamId: team?.id ?? '', userId });
  useTeamNews(team?.id, look);
  const all = team?.enabledSubGroups ? items : [];
  const role = myRoleIn(team);
  const groups = groupsFor(role, all);
  return { ...read, all, groups, peopled: teamPermission(role).subgroupManage ? all : groups };
}

/** Pages of journals and children: so many are on the screen at first. */
const page = 16;

/** One that has been made private or public since then has left the team. */
const isOfTeam = (journal: BookRecord | null): journal is BookRecord => isSeen(journal) && journal.astate === 'team';

/** The journals of a team, or of some of its sub-groups, that the person may read; the newest first. */
export function useTeamJournals(teamId: string, groups: readonly string[] = []): Listed<BookRecord> {
  const filter = groups.length ? { or: groups.map((id) => ({ groupId: { eq: id } })) } : null;
  const { items, ...list } = useList('narevoTeamBooks', { teamId, filter, sortDirection: 'DESC', limit: page });
  useTeamNews(teamId, list.look);
  return { ...list, items: items.map(({ narevoStorybook }) => narevoStorybook).filter(isOfTeam) };
}

export type Child = NonNullable<ItemOf<'narevoTeamChildren'>['narevoUser']>;

/** The children of a team, those who came last first. */
export function useTeamChildren(teamId: string): Listed<Child> {
  const { items, ...list } = useList('narevoTeamChildren', { teamId, sortDirection: 'DESC', limit: page });
  useTeamNews(teamId, list.look);
  return { ...list, items: items.flatMap(({ narevoUser }) => (narevoUser && !narevoUser._deleted ? narevoUser : [])) };
}

/** The sub-groups that somebody belongs to. */
export const groupsOfChild = ({ narevoUserGroups }: Pick<Child, 'narevoUserGroups'>) =>
  (narevoUserGroups?.items ?? []).filter(({ _deleted }) => !_deleted);

export const groupsOf = async (narevoTeamId: string): Promise<Group[]> =>
  (await fromAPIProduction('narevoGroupByTeamId', { narevoTeamId }))?.data ?? [];

/** Has a journal belong to another sub-group of its team; the team's own id stands for all of it. */
export const moveToGroup = (id: string, groupId: string): Promise<ApiResult> =>
  writes.enqueueOptimisticMutation({
    mutationName: 'updateNarevoTeamStorybooks',
    variables: { id, groupId, storybookContributors: 'allow_contribute_request' },
  });

/** What a team is called: many have no name of their own. */
export const nameOfTeam = ({ teamName, createdByNarevoUser }: Partial<MyTeam>): string | undefined =>
  teamName || createdByNarevoUser?.fullName || undefined;
