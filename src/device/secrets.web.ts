const held = new Map<string, string>();

/** A browser has no store that only this app can read, so secrets last as long as the page. */
export const secrets = {
  get: (name: string): Promise<string | null> => Promise.resolve(held.get(name) ?? null),
  set: (name: string, value: string): Promise<void> => Promise.resolve(void held.set(name, value)),
  remove: (name: string): Promise<void> => Promise.resolve(void held.delete(name)),
};
