import type { NarevoUserEbook } from '../../schema/types.ts';
import { storage } from '../device/storage.ts';
import { parseJson } from '../lib/text.ts';

export type AwaitedEbook = Pick<NarevoUserEbook, 'id' | 'userId' | 'storybookId'>;

const KEPT = 'awaitedEbook';

/** Keeps which book is awaited, so that a reload doesn't forget it. */
export const keepAwaited = ({ id, userId, storybookId }: AwaitedEbook): Promise<void> =>
  storage.set(KEPT, JSON.stringify({ id, userId, storybookId }));

export const forgetAwaited = (): Promise<void> => storage.remove(KEPT);

export const keptAwaited = async (): Promise<AwaitedEbook | null> => parseJson<AwaitedEbook>(await storage.get(KEPT));
