/** Small texts that outlive the page, by key. What lies there stands in the table of `src/state/kept.ts`. */
export const storage = {
  get: async (key: string): Promise<string | null> => localStorage.getItem(key),
  set: async (key: string, value: string): Promise<void> => localStorage.setItem(key, value),
  remove: async (...keys: string[]): Promise<void> => keys.forEach((key) => localStorage.removeItem(key)),
  keys: async (): Promise<readonly string[]> => Object.keys(localStorage),
  getAll: async (keys: readonly string[]): Promise<readonly (readonly [string, string | null])[]> =>
    keys.map((key) => [key, localStorage.getItem(key)]),
  /** All or none: there may be room for some of them only. */
  setAll: async (texts: [key: string, value: string][]): Promise<void> => {
    const before = texts.map(([key]) => [key, localStorage.getItem(key)] as const);
    try {
      for (const [key, text] of texts) localStorage.setItem(key, text);
    } catch (error) {
      for (const [key] of before) localStorage.removeItem(key);
      for (const [key, text] of before) if (text !== null) localStorage.setItem(key, text);
      throw error;
    }
  },
};
