import { createWaiting } from '../../messages/waiting.ts';
import type { Frame } from './frame.ts';

export interface CropRequest {
  uri: string;
  /** Width by height of the result, if that is fixed. */
  ratio: number | undefined;
  /** Cuts it out. The picture stays on the screen until then, so that the part can take its place at once. */
  onChoose: (frame: Frame) => Promise<unknown>;
}

/** Pictures that wait for somebody to choose a part of them. */
const { waiting: cropRequests, ask, useFirst: useCropRequest } = createWaiting<CropRequest, Frame | null>();
export { cropRequests, useCropRequest };

/** Lets the person choose the part of a picture that stays; null if they would rather not. */
export const chooseFrame = (request: CropRequest): Promise<Frame | null> => ask(request);
