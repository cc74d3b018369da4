import type { NarevoUserEbook } from '../../schema/types.ts';
import { kept } from '../state/kept.ts';

export type AwaitedEbook = Pick<NarevoUserEbook, 'id' | 'userId' | 'storybookId'>;

/** Keeps which book is awaited, so that a reload doesn't forget it. */
export const keepAwaited = ({ id, userId, storybookId }: AwaitedEbook): Promise<void> =>
  kept.awaitedEbook.set({ id, userId, storybookId });

export const forgetAwaited = (): Promise<void> => kept.awaitedEbook.remove();

export const keptAwaited = (): Promise<AwaitedEbook | null> => kept.awaitedEbook.get();
