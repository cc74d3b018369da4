import { File, Paths } from 'expo-file-system';

/** Deletes a file that a picker or the cropper made for us. What lies elsewhere belongs to the person. */
export function dropTemporary(path: string): Promise<void> {
  const file = new File(path);
  if (file.uri.startsWith(Paths.cache.uri) && file.exists) file.delete();
  return Promise.resolve();
}
