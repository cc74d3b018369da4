import type {
  NarevoGroupChat,
  NarevoGroups,
  NarevoParentPermissions,
  NarevoParentTeams,
  NarevoStorybook,
  NarevoTeam,
  NarevoTeamUsers,
  NarevoUser,
} from '../../schema/types.ts';
import { applySetter, type SetAction, type Setters } from './setters.ts';
import { createStore, useStore } from './store.ts';

/** A role with what it allows. */
export type TeamRole = Omit<NarevoParentPermissions, 'permissions'> & { permissions?: unknown[] };

/** The link between the user and a team that somebody else created. */
export type Membership = NarevoParentTeams | NarevoTeamUsers;

/** A team as the screens hold it. */
export type Team = NarevoTeam & {
  /** Set on the user's own team. */
  roleId?: string;
  /** How the user belongs to it, on a team that somebody else created. */
  narevoTeamUser?: Omit<Membership, 'narevoTeam'>;
  myRole?: TeamRole;
};

export type TeamMember = NarevoUser;
/** A manager with the link to the team in place of the team. */
export type TeamManager = Omit<NarevoUser, 'narevoTeam'> & { narevoTeam?: Omit<NarevoParentTeams, 'narevoParent'> };

/** How far a list of the team is; a new `changeID` has it loaded again. */
export interface TeamLoaderState {
  changeID: 'init' | number;
  loading: boolean;
  loadedData: boolean;
}

export interface TeamsState {
  /** The current team. */
  teamSettings: Team | null;
  teamCreatedByMe: Team | null;
  /** The user's own team first, then the memberships. */
  myTeams: (Team | Membership)[];
  /** True in the team area, false outside it, null before either. */
  isTeamStack: boolean | null;
  /** The current team's sub-groups that the user sees; `all_groups` has every one. */
  groups: NarevoGroups[];
  all_groups: NarevoGroups[];
  teamManagers: TeamManager[];
  teamMembers: TeamMember[];
  teamJournals: NarevoStorybook[];
  teamPermissions: TeamRole[] | null;
  chat_groups: NarevoGroupChat[] | null;
  team_managers_loader: TeamLoaderState;
  team_members_loader: TeamLoaderState;
  team_journals_loader: TeamLoaderState;
  team_groups_loader: TeamLoaderState;
  team_chat_groups_loader: TeamLoaderState;
  /** The user's teams have been loaded at least once. */
  teamSettingsLoaded: boolean;
  isTeamSwitchingActionInProgress: boolean;
  /** A new number has the user's teams loaded again. */
  refreshTeamData: number | null;
}

const idle: TeamLoaderState = { changeID: 'init', loading: false, loadedData: false };

const initial: TeamsState = {
  teamSettings: null,
  teamCreatedByMe: null,
  myTeams: [],
  isTeamStack: null,
  groups: [],
  all_groups: [],
  teamManagers: [],
  teamMembers: [],
  teamJournals: [],
  teamPermissions: null,
  chat_groups: null,
  team_managers_loader: idle,
  team_members_loader: idle,
  team_journals_loader: idle,
  team_groups_loader: idle,
  team_chat_groups_loader: idle,
  teamSettingsLoaded: false,
  isTeamSwitchingActionInProgress: false,
  refreshTeamData: null,
};

const setters = {
  SET_TEAMS: { payload: 'teamSettings' },
  SET_TEAM_BY_ME: { payload: 'teamCreatedByMe' },
  SET_MY_TEAMS: { payload: 'myTeams' },
  SET_GROUPS: { payload: 'groups' },
  SET_ALL_GROUPS: { payload: 'all_groups' },
  SET_TEAM_SETTINGS_LOADED: { payload: 'teamSettingsLoaded' },
  REFRESH_TEAM_DATA: { payload: 'refreshTeamData' },
  SET_TEAM_STACK: { payload: 'isTeamStack' },
  SET_TEAM_MANAGERS: { payload: 'teamManagers' },
  SET_TEAM_JOURNALS: { payload: 'teamJournals' },
  SET_TEAM_MEMBERS: { payload: 'teamMembers' },
  SET_TEAM_PERMISSIONS: { payload: 'teamPermissions' },
  SET_TEAM_SWITCH_PROCESS: { payload: 'isTeamSwitchingActionInProgress' },
  SET_CHAT_GROUPS: { payload: 'chat_groups' },
} as const satisfies Setters<TeamsState>;

/** Which list's loading state an action changes. */
const loaders = {
  SET_TEAM_MANAGER_LOADER: 'team_managers_loader',
  SET_TEAM_MEMBERS_LOADER: 'team_members_loader',
  SET_TEAM_JOURNALS_LOADER: 'team_journals_loader',
  SET_TEAM_GROUPS_LOADED: 'team_groups_loader',
  SET_CHAT_GROUPS_LOADER: 'team_chat_groups_loader',
} as const;

export type TeamsAction =
  | SetAction<TeamsState, typeof setters>
  | { type: 'SET_TEAMS_BY_ME'; payload: Team | null }
  | { type: keyof typeof loaders; payload: Partial<TeamLoaderState> };

function reduce(state: TeamsState, action: TeamsAction): TeamsState {
  switch (action.type) {
    case 'SET_TEAMS_BY_ME':
      return { ...state, teamSettings: action.payload, teamCreatedByMe: action.payload };
    case 'SET_TEAM_MANAGER_LOADER':
    case 'SET_TEAM_MEMBERS_LOADER':
    case 'SET_TEAM_JOURNALS_LOADER':
    case 'SET_TEAM_GROUPS_LOADED':
    case 'SET_CHAT_GROUPS_LOADER': {
      const loader = loaders[action.type];
      return { ...state, [loader]: { ...state[loader], ...action.payload } };
    }
    default:
      return applySetter(state, action, setters);
  }
}

/** The user's teams, and everything the team screens share about the current one. */
export const TeamsContext = createStore(initial, reduce);
export const teamsReducer = TeamsContext.dispatch;
export const useTeams = <Selected>(select: (state: TeamsState) => Selected) => useStore(TeamsContext, select);
