import type { NarevoParentTeams, NarevoTeamUsers } from '../../schema/types.ts';
import { TEAM_PERMISSIONS } from '../lib/tables.ts';
import { MainContext, type SignedInUser } from './main.ts';
import { TeamsContext, teamsReducer, type Membership, type Team } from './teams.ts';

interface Failure {
  success: false;
}

export interface TeamLookups {
  /** The team that the user created. */
  __getTeamsSettings: (by: { createdByUserId: string }) => Promise<Team | Failure | null>;
  /** The teams that the user manages. */
  __getMyTeams: (by: { parentId: string }) => Promise<NarevoParentTeams[] | Failure | null>;
  /** The teams that a child account belongs to. */
  __getMyTeamsChild: (by: { id: string }) => Promise<NarevoTeamUsers[]>;
}

/** A look-up that failed counts as one that found nothing. */
const found = <Found extends object>(result: Found | Failure | null): Found | null =>
  result && !('success' in result) ? result : null;

/** The link, whose team also knows how the user belongs to it. */
function tied<Link extends Membership>({ narevoTeam, ...link }: Link): Membership {
  return { ...link, narevoTeam: narevoTeam && ({ ...narevoTeam, narevoTeamUser: link } as Team) };
}

/** The teams of a grown-up: their own first, then those that they manage for another parent account. */
function arrange(user: SignedInUser, own: Team | null, managed: NarevoParentTeams[]): (Team | Membership)[] {
  const links = managed.filter(({ narevoTeam }) => narevoTeam?.createdByNarevoUser?.acccountType === 'parent');
  return [...(own && user.acccountType === 'parent' ? [own] : []), ...links.map(tied)];
}

/** The team that an entry stands for. */
const teamOf = (entry: Team | Membership): Team | null =>
  'teamId' in entry ? (entry.narevoTeam ?? null) : (entry as Team);

async function load(user: SignedInUser, lookups: TeamLookups, isLatest: () => boolean): Promise<void> {
  const isChild = user.acccountType === 'child';
  let own: Team | null = null;
  let myTeams: (Team | Membership)[];
  if (isChild) {
    myTeams = (await lookups.__getMyTeamsChild({ id: user.id })).map(tied);
  } else {
    own = found(await lookups.__getTeamsSettings({ createdByUserId: user.id }));
    if (own) own = { ...own, roleId: TEAM_PERMISSIONS.teamOwner };
    myTeams = arrange(user, own, found(await lookups.__getMyTeams({ parentId: user.id })) ?? []);
  }
  if (!isLatest()) return;

  if (own) teamsReducer({ type: 'SET_TEAM_BY_ME', payload: own });
  if (!isChild || myTeams.length) {
    teamsReducer({ type: 'SET_MY_TEAMS', payload: myTeams });
    teamsReducer({ type: 'SET_TEAMS', payload: myTeams[0] ? teamOf(myTeams[0]) : null });
  }
  teamsReducer({ type: 'SET_TEAM_SETTINGS_LOADED', payload: true });
}

/** Loads the teams of each new user, and again whenever `refreshTeamData` asks for it. Gives what ends that. */
export function followMyTeams(lookups: TeamLookups): () => void {
  let last: string | undefined;
  let loads = 0;
  const look = () => {
    const user = MainContext.get().awsUser;
    const wanted = user ? [user.id, user.acccountType, TeamsContext.get().refreshTeamData].join() : undefined;
    if (wanted === last) return;
    last = wanted;
    const turn = ++loads;
    if (user) void load(user, lookups, () => turn === loads);
  };
  look();
  const stops = [MainContext.subscribe(look), TeamsContext.subscribe(look)];
  return () => stops.forEach((stop) => stop());
}
