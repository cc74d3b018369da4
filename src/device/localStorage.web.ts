/** What the browser says at once, for callers that know a device's slower memory. It may refuse to remember. */
const said = <Value>(ask: () => Value): Promise<Value> => new Promise((resolve) => resolve(ask()));

/** A browser remembers small texts by itself; the package that phones need for it knows how to merge them, too. */
export default {
  getItem: (key: string) => said(() => localStorage.getItem(key)),
  setItem: (key: string, value: string) => said(() => localStorage.setItem(key, value)),
  getAllKeys: () => said(() => Object.keys(localStorage)),
  multiRemove: (keys: string[]) => said(() => keys.forEach((key) => localStorage.removeItem(key))),
};
