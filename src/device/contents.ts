import { File } from 'expo-file-system';
import { ImageManipulator } from 'expo-image-manipulator';

export interface Size {
  width: number;
  height: number;
}

/** How many bytes a file of this device has. */
export const lengthOf = (uri: string): Promise<number> => Promise.resolve(new File(uri).size);

/** The first bytes of a picked file. */
export async function beginningOf(uri: string, length: number): Promise<Uint8Array> {
  const file = new File(uri).open();
  try {
    return await file.readBytes(length);
  } finally {
    file.close();
  }
}

/** Looks whether a file holds a picture, and not only its beginning. Tells its size where the phone hasn't yet. */
export async function lookAtPicture(uri: string): Promise<Partial<Size> | null> {
  try {
    (await ImageManipulator.manipulate(uri, { maxWidth: 64, maxHeight: 64 }).renderAsync()).release();
    return {};
  } catch {
    return null;
  }
}
