import { createStore, promisifyRequest } from 'idb-keyval';

const texts = createStore('snapshots', 'texts');

const all = (name: string) => IDBKeyRange.bound([name], [name, []]);

/** A large text that outlives the page, such as the cache of records. Each line is made when the one before is stored. */
export const snapshot = {
  load: (name: string): Promise<string[]> =>
    texts('readonly', (store) => promisifyRequest(store.getAll(all(name)) as IDBRequest<string[]>)),
  save: (name: string, lines: Iterable<string>): Promise<void> =>
    texts('readwrite', (store) => {
      store.delete(all(name));
      const rest = lines[Symbol.iterator]();
      const next = (at: number) => {
        const line = rest.next();
        if (!line.done) store.put(line.value, [name, at]).onsuccess = () => next(at + 1);
      };
      next(0);
      return promisifyRequest(store.transaction);
    }),
  remove: (name: string): Promise<void> =>
    texts('readwrite', (store) => {
      store.delete(all(name));
      return promisifyRequest(store.transaction);
    }),
};
