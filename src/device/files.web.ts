import { createStore, delMany, get, keys, set } from 'idb-keyval';

import { holdPage } from './holdPage';
import type { KeptFile } from './upload';

const unsent = createStore('unsent', 'files');

/** What is being copied, by name: who saves a draft waits for the copy that it began, and makes no second one. */
const copying = new Map<string, Promise<void>>();

/** The addresses of files that were picked since the page has been open: they show without being read again. */
const addresses = new Map<string, string>();
export const addressNow = (reference: string): string | undefined => addresses.get(reference);

/** What Safari's private windows keep of a file: they refuse blobs, and take their bytes. */
interface Bytes {
  bytes: ArrayBuffer;
  type: string;
}

async function copy(uri: string, name: string): Promise<void> {
  // Each file has a name of its own, so this is the same one.
  if (await get(name, unsent)) return;
  const blob = await (await fetch(uri)).blob();
  addresses.set(name, URL.createObjectURL(blob));
  await set(name, blob, unsent).catch(async () => {
    const bytes: Bytes = { bytes: await blob.arrayBuffer(), type: blob.type };
    await set(name, bytes, unsent);
  });
}

/** The page stays until its files are all copied. */
let letGo: (() => void) | undefined;

/** Copies a picked file into the browser's database, since its address ends with the page. */
export async function keepFile(uri: string, name: string): Promise<string> {
  const copied =
    copying.get(name) ??
    copy(uri, name).finally(() => {
      copying.delete(name);
      if (copying.size) return;
      letGo?.();
      letGo = undefined;
    });
  copying.set(name, copied);
  letGo ??= holdPage();
  await copied;
  return name;
}

export async function openFile(reference: string): Promise<KeptFile | null> {
  const file = await get<Blob | Bytes>(reference, unsent);
  if (!file) return null;
  const blob = file instanceof Blob ? file : new Blob([file.bytes], { type: file.type });
  return { blob, type: blob.type };
}

/** The references of all kept files. */
export const listFiles = (): Promise<string[]> => keys(unsent);

export async function deleteFiles(references: readonly string[]): Promise<void> {
  await delMany([...references], unsent);
  for (const reference of references) {
    URL.revokeObjectURL(addresses.get(reference) ?? '');
    addresses.delete(reference);
  }
}
