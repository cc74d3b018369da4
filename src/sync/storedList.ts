import { withLock } from '../device/lock.ts';
import type { KeptEntries, Placed } from '../state/kept.ts';

/**
 * A list that outlives the process. Only what is stored counts, so that a restart or another page of the browser finds
 * everything there, and no change overwrites another. It is read anew only when another page has changed it.
 */
export function storedList<Entry extends { key: string }>(
  kept: KeptEntries<{ key: string }>,
  changed: (entries: readonly Entry[]) => void,
) {
  let known: { version: string | null; entries: readonly (Entry & Partial<Placed>)[] } | undefined;

  async function load() {
    const version = await kept.version();
    if (!known || known.version !== version) known = { version, entries: await kept.all<Entry>() };
    return known.entries;
  }

  const read = (): Promise<readonly Entry[]> => withLock(kept.key, load);

  const change = (edit: (entries: readonly Entry[]) => readonly Entry[]): Promise<readonly Entry[]> =>
    withLock(kept.key, async () => {
      const before = await load();
      const edited: typeof before = edit(before);
      if (edited === before) return before;
      let last = 0;
      const after = edited.map((entry) => {
        const { place = 0 } = entry;
        last = Math.max(place, last + 1);
        return last === place ? entry : { ...entry, place: last };
      });
      const there = new Set<unknown>(before);
      const staying = new Set(after.map(({ key }) => key));
      // Until it is stored, nobody knows what is.
      known = undefined;
      const version = await kept.update(
        after.filter((entry) => !there.has(entry)) as (Entry & Placed)[],
        before.filter(({ key }) => !staying.has(key)),
      );
      known = { version, entries: after };
      changed(after);
      return after;
    });

  /** Tells the list as it is, such as at the start. */
  const recall = () => withLock(kept.key, async () => changed(await load()));

  return { read, change, recall };
}
