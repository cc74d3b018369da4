const turns = new Map<string, Promise<unknown>>();

/** Runs `work` once nothing else of this name is running; in a browser that counts for all its tabs. */
export function exclusively<Result>(name: string, work: () => Promise<Result>): Promise<Result> {
  // Phones have no such locks, nor has a page that came over plain HTTP.
  const locks = (globalThis.navigator as Partial<Navigator> | undefined)?.locks;
  if (locks) return locks.request(name, work);
  const turn = (turns.get(name) ?? Promise.resolve()).then(work);
  turns.set(
    name,
    turn.catch(() => undefined),
  );
  return turn;
}
