const turns = new Map<string, Promise<unknown>>();

// Phones have no such locks, nor has a page that came over plain HTTP.
const locks = () => (globalThis.navigator as Partial<Navigator> | undefined)?.locks;

/** Runs `work` once nothing else of this name is running; in a browser that counts for all its tabs. */
export function withLock<Result>(name: string, work: () => Promise<Result>): Promise<Result> {
  const all = locks();
  if (all) return all.request(name, work);
  const turn = (turns.get(name) ?? Promise.resolve()).then(work);
  turns.set(
    name,
    turn.catch(() => undefined),
  );
  return turn;
}

const held = new Set<string>();

/** Shows that something of this name is in use. Gives what ends that; the end of the page does it, too. */
export function hold(name: string): () => void {
  let free = () => {};
  const end = new Promise<void>((resolve) => (free = resolve));
  held.add(name);
  void locks()?.request(name, { mode: 'shared' }, () => end);
  return () => {
    held.delete(name);
    free();
  };
}

/** Whether something of this name is in use, in a browser by any of its tabs. */
export async function isHeld(name: string): Promise<boolean> {
  if (held.has(name)) return true;
  const all = await locks()?.query();
  return all?.held?.some((lock) => lock.name === name) ?? false;
}
