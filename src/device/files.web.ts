import type { KeptFile } from './files';

export type { KeptFile };

const FILES = 'files';

function open(): Promise<IDBDatabase> {
  return new Promise((resolve, reject) => {
    const request = indexedDB.open('unsent', 1);
    request.onupgradeneeded = () => request.result.createObjectStore(FILES);
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error!);
  });
}

async function inFiles<Result>(mode: IDBTransactionMode, work: (files: IDBObjectStore) => IDBRequest<Result>) {
  const database = await open();
  const transaction = database.transaction(FILES, mode);
  const request = work(transaction.objectStore(FILES));
  try {
    // A write counts when its transaction has ended: a full disk shows only then.
    return await new Promise<Result>((resolve, reject) => {
      transaction.oncomplete = () => resolve(request.result);
      transaction.onabort = () => reject(transaction.error!);
    });
  } finally {
    database.close();
  }
}

/** Copies a picked file into the browser's database, since its address ends with the page. */
export async function keepFile(uri: string, name: string): Promise<string> {
  const blob = await (await fetch(uri)).blob();
  await inFiles('readwrite', (files) => files.put(blob, name));
  return name;
}

export async function openFile(reference: string): Promise<KeptFile | null> {
  const blob = await inFiles('readonly', (files) => files.get(reference) as IDBRequest<Blob | undefined>);
  return blob ? { blob, type: blob.type } : null;
}

/** Deletes all kept files but these. */
export async function keepOnly(references: ReadonlySet<unknown>): Promise<void> {
  const kept = await inFiles('readonly', (files) => files.getAllKeys());
  for (const name of kept) if (!references.has(name)) await inFiles('readwrite', (files) => files.delete(name));
}
