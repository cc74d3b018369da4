const store = 'texts';

const opened = new Promise<IDBDatabase>((resolve, reject) => {
  const request = indexedDB.open('snapshots', 1);
  request.onupgradeneeded = () => request.result.createObjectStore(store);
  request.onsuccess = () => resolve(request.result);
  request.onerror = () => reject(request.error!);
});
// Who asks is told; a browser without a database only starts without memory.
opened.catch(() => undefined);

async function run<Result>(mode: IDBTransactionMode, work: (texts: IDBObjectStore) => Result): Promise<Result> {
  const transaction = (await opened).transaction(store, mode);
  const result = work(transaction.objectStore(store));
  return new Promise((resolve, reject) => {
    transaction.oncomplete = () => resolve(result);
    transaction.onabort = () => reject(transaction.error!);
  });
}

const all = (name: string) => IDBKeyRange.bound([name], [name, []]);

/** A large text that outlives the page, such as the cache of records. Each line is made when the one before is stored. */
export const snapshot = {
  load: async (name: string): Promise<string[]> =>
    (await run('readonly', (texts) => texts.getAll(all(name)) as IDBRequest<string[]>)).result,
  save: (name: string, lines: Iterable<string>): Promise<void> =>
    run('readwrite', (texts) => {
      texts.delete(all(name));
      const rest = lines[Symbol.iterator]();
      const next = (at: number) => {
        const line = rest.next();
        if (!line.done) texts.put(line.value, [name, at]).onsuccess = () => next(at + 1);
      };
      next(0);
    }),
  remove: async (name: string): Promise<void> => void (await run('readwrite', (texts) => texts.delete(all(name)))),
};
