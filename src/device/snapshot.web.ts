const store = 'texts';

const opened = new Promise<IDBDatabase>((resolve, reject) => {
  const request = indexedDB.open('snapshots', 1);
  request.onupgradeneeded = () => request.result.createObjectStore(store);
  request.onsuccess = () => resolve(request.result);
  request.onerror = () => reject(request.error!);
});
// Who asks is told; a browser without a database only starts without memory.
opened.catch(() => undefined);

async function run<Result>(mode: IDBTransactionMode, work: (texts: IDBObjectStore) => IDBRequest<Result>): Promise<Result> {
  const transaction = (await opened).transaction(store, mode);
  const request = work(transaction.objectStore(store));
  return new Promise((resolve, reject) => {
    transaction.oncomplete = () => resolve(request.result);
    transaction.onabort = () => reject(transaction.error!);
  });
}

/** A large text that outlives the page, such as the cache of records. */
export const snapshot = {
  load: async (name: string): Promise<string | null> =>
    (await run<string | undefined>('readonly', (texts) => texts.get(name) as IDBRequest<string | undefined>)) ?? null,
  save: async (name: string, text: string): Promise<void> => void (await run('readwrite', (texts) => texts.put(text, name))),
  remove: async (name: string): Promise<void> => void (await run('readwrite', (texts) => texts.delete(name))),
};
