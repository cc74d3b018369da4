import { applySetter, type SetAction, type Setters } from './setters.ts';
import { createStore, useStore } from './store.ts';

/** What people choose about their teams on this device. The teams themselves stand in the record cache. */
export interface TeamsState {
  /** The id of the current team; their first one until they have chosen. */
  teamSettings: string | null;
}

const initial: TeamsState = { teamSettings: null };

const setters = { SET_TEAMS: { payload: 'teamSettings' } } as const satisfies Setters<TeamsState>;

export type TeamsAction = SetAction<TeamsState, typeof setters>;

export const TeamsContext = createStore(initial, (state, action: TeamsAction) => applySetter(state, action, setters));
export const teamsReducer = TeamsContext.dispatch;
export const useTeams = <Selected>(select: (state: TeamsState) => Selected) => useStore(TeamsContext, select);
