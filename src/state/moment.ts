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
  moments: NarevoMoment[];
  /** The moment whose saved change its card has still to take over. */
  updateMoment: string | null;
  /** The moment in the editor has changes that are not saved. */
  momentEdited: boolean;
  guestMoments: NarevoMoment[];
  /** A new number has moment lists and cards loaded again. */
  momentRefresh: number | null;
  /** Written just now, and not brought into view yet. */
  newMoment: string | null;
  momentData: SceneData | null;
  updateMomentLoader: boolean;
  /** Signed address of the 3D model. */
  arS3Url: string;
}

const initial: MomentState = {
  moments: [],
  updateMoment: null,
  momentEdited: false,
  guestMoments: [],
  momentRefresh: null,
  newMoment: null,
  momentData: null,
  updateMomentLoader: false,
  arS3Url: '',
};

const setters = {
  SET_MOMENT_LIST: 'moments',
  UPDATE_MOMENT: 'updateMoment',
  SET_MOMENT_EDITED: { payload: 'momentEdited' },
  SET_GUEST_MOMENTS: 'guestMoments',
  SET_MOMENT_REFRESH: 'momentRefresh',
  SET_NEW_MOMENT: 'newMoment',
  SET_MOMENT_DATA: 'momentData',
  SET_UPDATE_MOMENT_LOADER: 'updateMomentLoader',
  SET_AR_S3_URL: 'arS3Url',
} as const satisfies Setters<MomentState>;

export type MomentAction = SetAction<MomentState, typeof setters> | { type: 'UPDATE'; payload: Partial<MomentState> };

function reduce(state: MomentState, action: MomentAction): MomentState {
  return action.type === 'UPDATE' ? { ...state, ...action.payload } : applySetter(state, action, setters);
}

/** The moments of the open journal. */
export const MomentContext = createStore(initial, reduce);
export const momentReducer = MomentContext.dispatch;
export const useMoment = <Selected>(select: (state: MomentState) => Selected) => useStore(MomentContext, select);

export const updateMomentStateValues = (values: Partial<MomentState>) =>
  momentReducer({ type: 'UPDATE', payload: values });
