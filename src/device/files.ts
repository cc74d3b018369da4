import { Directory, File } from 'expo-file-system';

import { ownFolder } from './ownFolder';
import { fileAt, type KeptFile } from './upload';

const folder = () => new Directory(ownFolder(), 'unsent');

/** Copies a picked file to where the system doesn't clear it away. Gives the reference by which it is found again. */
export async function keepFile(uri: string, name: string): Promise<string> {
  folder().create({ intermediates: true, idempotent: true });
  const picked = await fileAt(uri);
  const [from, to] = [new File('uri' in picked ? picked.uri : uri), new File(folder(), name)];
  // A draft's file lies there already.
  if (from.uri !== to.uri) await from.copy(to, { overwrite: true });
  // Not its address: an update of the app moves the folder.
  return name;
}

export function openFile(reference: string): Promise<KeptFile | null> {
  const file = new File(folder(), reference);
  return Promise.resolve(file.exists ? { uri: file.uri, type: file.type } : null);
}

/** The address of a kept file, where that needs no waiting. */
export function addressNow(reference: string): string | undefined {
  const file = new File(folder(), reference);
  return file.exists ? file.uri : undefined;
}

/** The references of all kept files. */
export const listFiles = (): Promise<string[]> =>
  Promise.resolve(
    folder().exists
      ? folder()
          .list()
          .map(({ name }) => name)
      : [],
  );

export function deleteFiles(references: readonly string[]): Promise<void> {
  for (const reference of references) new File(folder(), reference).delete();
  return Promise.resolve();
}
