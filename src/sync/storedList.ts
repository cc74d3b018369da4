import { withLock } from '../device/lock.ts';
import type { storage as device } from '../device/storage.ts';
import { parseJson } from '../lib/text.ts';

/**
 * A list that outlives the process. Only the stored text counts, so that a restart or another page of the browser finds
 * everything there, and no change overwrites another.
 */
export function storedList<Entry>(
  name: string,
  storage: Pick<typeof device, 'get' | 'set'>,
  changed: (entries: readonly Entry[]) => void,
) {
  async function read(): Promise<readonly Entry[]> {
    const stored = parseJson<Entry[]>(await storage.get(name));
    return Array.isArray(stored) ? stored : [];
  }

  const change = (edit: (entries: readonly Entry[]) => readonly Entry[]): Promise<readonly Entry[]> =>
    withLock(name, async () => {
      const before = await read();
      const after = edit(before);
      if (after !== before) {
        await storage.set(name, JSON.stringify(after));
        changed(after);
      }
      return after;
    });

  /** Tells the list as it is, such as at the start. */
  const recall = () => withLock(name, async () => changed(await read()));

  return { read, change, recall };
}
