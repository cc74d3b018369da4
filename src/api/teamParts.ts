import { fromAPIProduction, search } from '../cloud/records.ts';
import type { Group, ItemOf } from '../graphql/records.ts';
import type { ApiResult } from '../lib/records.ts';
import { groupsFor, roleOf, teamPermission } from '../lib/teamRoles.ts';
import { MainContext, useMain } from '../state/main.ts';
import { writes } from '../sync/writes.ts';
import { isSeen, type BookRecord } from './journalLists.ts';
import { useNews } from './live.ts';
import { useList, type Listed } from './read.ts';
import { myRoleIn, nameOfTeam, type MyTeam, type Read } from './teams.ts';

/** What a team consists of: its sub-groups, journals and children. Only its pages need them. */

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

/** So many children are named at a time. */
const mostNamed = 5;

/** What ends with somebody's account besides what they have written: their team, and the accounts that they have made in it. */
export async function endingWithAccount(me: string): Promise<{ team: string; children: string } | undefined> {
  const [team] = await search('narevoTeamsByCreatedUserId', { createdByUserId: me });
  if (!team) return undefined;
  const members = await search('narevoTeamChildren', { teamId: team.id, sortDirection: 'DESC', limit: 100 });
  const names = members.flatMap(({ narevoUser: child }) => (child?.parentId === me && child.fullName) || []);
  const children = names.slice(0, mostNamed).join(', ');
  return { team: nameOfTeam(team) ?? '', children: names.length > mostNamed ? `${children} …` : children };
}

/** The sub-groups that somebody belongs to. */
export const groupsOfChild = ({ narevoUserGroups }: Pick<Child, 'narevoUserGroups'>) =>
  (narevoUserGroups?.items ?? []).filter(({ _deleted }) => !_deleted);

/** The sub-groups into which somebody with this role can put a journal: all, or their own. */
export async function groupsOf(narevoTeamId: string, roleId: string | null | undefined): Promise<Group[]> {
  const userId = MainContext.get().awsUser?.id ?? '';
  const found = await fromAPIProduction('narevoGroupByTeamId', { narevoTeamId, userId });
  return groupsFor(roleOf(roleId), found?.data ?? []);
}

/** Has a journal belong to another sub-group of its team; the team's own id stands for all of it. */
export const moveToGroup = (id: string, groupId: string): Promise<ApiResult> =>
  writes.enqueueOptimisticMutation({
    mutationName: 'updateNarevoTeamStorybooks',
    variables: { id, groupId, storybookContributors: 'allow_contribute_request' },
  });
