import { createStore, delMany, get, keys, set } from 'idb-keyval';

import type { KeptFile } from './files';

export type { KeptFile };

const unsent = createStore('unsent', 'files');

/** Copies a picked file into the browser's database, since its address ends with the page. */
export async function keepFile(uri: string, name: string): Promise<string> {
  const blob = await (await fetch(uri)).blob();
  await set(name, blob, unsent);
  return name;
}

export async function openFile(reference: string): Promise<KeptFile | null> {
  const blob = await get<Blob>(reference, unsent);
  return blob ? { blob, type: blob.type } : null;
}

/** Deletes all kept files but these. */
export async function keepOnly(references: ReadonlySet<unknown>): Promise<void> {
  const kept = await keys(unsent);
  await delMany(
    kept.filter((name) => !references.has(name)),
    unsent,
  );
}
