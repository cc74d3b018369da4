import { documentOf } from '../cloud/documents.ts';
import { filterDeleted } from '../cloud/records.ts';
import type { ItemOf } from '../graphql/records.ts';
import { roleOf, type TeamRole } from '../lib/teamRoles.ts';
import { MainContext, useMain } from '../state/main.ts';
import { TeamsContext, useTeams } from '../state/teams.ts';
import { useNews } from './live.ts';
import { useList, useRecord } from './read.ts';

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

export interface Read {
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
  // Nobody sees an owner whose account is deleted: the others go on with the team until it is gone for good.
  const isOn = ({ createdByNarevoUser: owner }: Other) => isChild || !owner || owner.acccountType === 'parent';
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

/** What a team is called: many have no name of their own. */
export const nameOfTeam = ({ teamName, createdByNarevoUser }: Partial<MyTeam>): string | undefined =>
  teamName || createdByNarevoUser?.fullName || undefined;
