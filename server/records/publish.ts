import type { Querier } from '../db/index.ts';
import { enqueue } from '../jobs/index.ts';

/** Has everybody who follows its owner told that a journal is open to all now. */
export const publishLater = (on: Querier, storybookId: unknown): Promise<void> =>
  enqueue(on, 'publish', { storybookId }, { once: `publish ${String(storybookId)}` });
