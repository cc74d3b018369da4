import { createStore, promisifyRequest } from 'idb-keyval';

const texts = createStore('snapshots', 'texts');

const all = (name: string) => IDBKeyRange.bound([name], [name, []]);
/** Text sorts after the numbers of the lines. */
const writer = (name: string) => [name, 'writer'];
const lines = (name: string) => IDBKeyRange.bound([name], [name, '']);

/** This page among those that are open, and the lines that it stored last. */
const self = crypto.randomUUID();
const last = new Map<string, string[]>();

/**
 * A large text that outlives the page, such as the cache of records. Each line is made when the one before is stored, and
 * one that has not changed is left as it is, unless another page has written since.
 */
export const snapshot = {
  load: (name: string): Promise<string[]> =>
    texts('readonly', (store) => promisifyRequest(store.getAll(lines(name)) as IDBRequest<string[]>)),
  save: (name: string, fresh: Iterable<string>): Promise<void> =>
    texts('readwrite', (store) => {
      const rest = fresh[Symbol.iterator]();
      const stored: string[] = [];
      const next = (before: string[]) => {
        for (;;) {
          const at = stored.length;
          const line = rest.next();
          if (line.done) {
            if (before.length > at) store.delete(IDBKeyRange.bound([name, at], [name, '']));
            return;
          }
          stored.push(line.value);
          if (line.value === before[at]) continue;
          store.put(line.value, [name, at]).onsuccess = () => next(before);
          return;
        }
      };
      const owner = store.get(writer(name)) as IDBRequest<string | undefined>;
      owner.onsuccess = () => {
        const mine = owner.result === self;
        if (!mine) {
          store.delete(all(name));
          store.put(self, writer(name));
        }
        next((mine && last.get(name)) || []);
      };
      const done = promisifyRequest(store.transaction);
      last.delete(name);
      return done.then(() => void last.set(name, stored));
    }),
  remove: (name: string): Promise<void> =>
    texts('readwrite', (store) => {
      store.delete(all(name));
      return promisifyRequest(store.transaction);
    }),
};
