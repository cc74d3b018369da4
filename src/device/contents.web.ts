import type { Size } from './contents';

export type { Size };

const contentOf = async (uri: string): Promise<Blob> => (await fetch(uri)).blob();

/** How many bytes a file of this device has. */
export const lengthOf = async (uri: string): Promise<number> => (await contentOf(uri)).size;

/** The first bytes of a picked file. */
export const beginningOf = async (uri: string, length: number): Promise<Uint8Array> =>
  new Uint8Array(await (await contentOf(uri)).slice(0, length).arrayBuffer());

/** Looks whether a file holds a picture, and not only its beginning. Tells its size. */
export async function lookAtPicture(uri: string): Promise<Partial<Size> | null> {
  try {
    const picture = await createImageBitmap(await contentOf(uri));
    const { width, height } = picture;
    picture.close();
    return { width, height };
  } catch {
    return lookClosely(uri);
  }
}

/** Many a photo has a small fault and still shows. Where the end of a file is missing, its picture is transparent. */
async function lookClosely(uri: string): Promise<Size | null> {
  const picture = new Image();
  picture.src = uri;
  try {
    await picture.decode();
  } catch {
    return null;
  }
  const { naturalWidth: width, naturalHeight: height } = picture;
  const canvas = document.createElement('canvas');
  canvas.width = canvas.height = 1;
  const context = canvas.getContext('2d')!;
  context.drawImage(picture, width / 2, height * 0.9, 1, 1, 0, 0, 1, 1);
  return context.getImageData(0, 0, 1, 1).data[3] ? { width, height } : null;
}
