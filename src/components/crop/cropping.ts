import { createStore } from '../../state/store.ts';
import type { Frame } from './frame.ts';

export interface CropRequest {
  id: number;
  uri: string;
  /** Width by height of the result, if that is fixed. */
  ratio: number | undefined;
  settle: (frame: Frame | null) => void;
}

type Change = { ask: CropRequest } | { settled: number };

/** Pictures that wait for somebody to choose a part of them; the first one is on the screen. */
export const cropRequests = createStore<readonly CropRequest[], Change>([], (queue, change) =>
  'ask' in change ? [...queue, change.ask] : queue.filter(({ id }) => id !== change.settled),
);

let last = 0;

/** Lets the person choose the part of a picture that stays; null if they would rather not. */
export const chooseFrame = (uri: string, ratio?: number): Promise<Frame | null> =>
  new Promise((resolve) => cropRequests.dispatch({ ask: { id: ++last, uri, ratio, settle: resolve } }));
