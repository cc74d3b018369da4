import { oneAtATime } from './oneAtATime.ts';

/**
 * Opens a page of the system over the app: camera, photos, files, contacts, shares, sign-in. It answers once that has gone,
 * and as `closed` where another one is there already.
 */
export const systemPage = oneAtATime((open) => open());

/** Does something once no page of the system lies over the app. */
export const afterSystemPages = (work: () => void): void => work();

interface Presented {
  /** Changes with each new attempt. */
  attempt: number;
  onShow?: () => void;
  /** The layer can show what it holds. */
  ready: boolean;
}

/** How a layer comes to be shown over the app. */
export const usePresented = (_leaving: boolean): Presented => ({ attempt: 0, ready: true });
