import { withLock } from '../device/lock.ts';
import type { Kept } from '../state/kept.ts';

/**
 * A list that outlives the process. Only the stored text counts, so that a restart or another page of the browser finds
 * everything there, and no change overwrites another.
 */
export function storedList<Entry extends object>(
  kept: Kept<readonly object[]>,
  changed: (entries: readonly Entry[]) => void,
) {
  const read = async (): Promise<readonly Entry[]> => (await kept.get<readonly Entry[]>()) ?? [];

  const change = (edit: (entries: readonly Entry[]) => readonly Entry[]): Promise<readonly Entry[]> =>
    withLock(kept.key, async () => {
      const before = await read();
      const after = edit(before);
      if (after !== before) {
        await kept.set(after);
        changed(after);
      }
      return after;
    });

  /** Tells the list as it is, such as at the start. */
  const recall = () => withLock(kept.key, async () => changed(await read()));

  return { read, change, recall };
}
