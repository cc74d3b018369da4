/** At once, since a page that is being closed has no time for more. A browser may refuse to store anything. */
const now = <Result>(work: () => Result) => new Promise<Result>((resolve) => resolve(work()));

const put = (key: string, text: string | null) =>
  text === null ? localStorage.removeItem(key) : localStorage.setItem(key, text);

/** Texts that outlive the page, by key. What lies there stands in the table of `src/state/kept.ts`. */
export const storage = {
  get: (key: string): Promise<string | null> => now(() => localStorage.getItem(key)),
  set: (key: string, value: string): Promise<void> => now(() => put(key, value)),
  remove: (...keys: string[]): Promise<void> => now(() => keys.forEach((key) => put(key, null))),
  keys: (): Promise<readonly string[]> => now(() => Object.keys(localStorage)),
  getAll: (keys: readonly string[]): Promise<readonly (readonly [string, string | null])[]> =>
    now(() => keys.map((key) => [key, localStorage.getItem(key)] as const)),
  /** All or none: there may be room for some of them only. */
  setAll: (texts: [key: string, value: string][]): Promise<void> =>
    now(() => {
      const before = texts.map(([key]) => [key, localStorage.getItem(key)] as const);
      try {
        for (const [key, text] of texts) put(key, text);
      } catch (error) {
        for (const [key] of before) put(key, null);
        for (const [key, text] of before) put(key, text);
        throw error;
      }
    }),
};
