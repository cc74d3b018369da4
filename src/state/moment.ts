import type { NarevoMoment } from '../../schema/types.ts';
import { applySetter, type SetAction, type Setters } from './setters.ts';
import { createStore, useStore } from './store.ts';

/** The open journal as the 3D view takes it. */
export interface SceneData {
  storyTitle?: string | null;
  storyAuther?: string | null;
  storyCoverImage?: string | null;
  momentsOfStory: { items: NarevoMoment[]; isPrimeUser: boolean; momentArColor?: unknown; arS3Url: string };
}

export interface MomentState {
  /** The moment in the editor has changes that are not saved. */
  momentEdited: boolean;
  /** Written just now, and not brought into view yet. */
  newMoment: string | null;
  momentData: SceneData | null;
}

const initial: MomentState = {
  momentEdited: false,
  newMoment: null,
  momentData: null,
};

const setters = {
  SET_MOMENT_EDITED: { payload: 'momentEdited' },
  SET_NEW_MOMENT: 'newMoment',
  SET_MOMENT_DATA: 'momentData',
} as const satisfies Setters<MomentState>;

export type MomentAction = SetAction<MomentState, typeof setters>;

const reduce = (state: MomentState, action: MomentAction) => applySetter(state, action, setters);

/** What one page tells another of the moments of the open journal. */
export const MomentContext = createStore(initial, reduce);
export const momentReducer = MomentContext.dispatch;
export const useMoment = <Selected>(select: (state: MomentState) => Selected) => useStore(MomentContext, select);
