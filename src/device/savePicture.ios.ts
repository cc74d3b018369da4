import { File, Paths } from 'expo-file-system';
import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import { Asset, requestPermissionsAsync } from 'expo-media-library';

/** Saves a picture among the person's photos. Gives whether the system lets the app do so. */
export async function savePicture(url: string, name: string): Promise<boolean> {
  const { granted } = await requestPermissionsAsync(true);
  if (!granted) return false;
  const file = await File.downloadFileAsync(url, new File(Paths.cache, name), { idempotent: true });
  try {
    // Not every iPhone takes the server's WebP among its photos.
    const picture = await ImageManipulator.manipulate(file.uri).renderAsync();
    const { uri } = await picture.saveAsync({ format: SaveFormat.JPEG, compress: 0.95 });
    picture.release();
    await Asset.create(uri);
    new File(uri).delete();
  } finally {
    file.delete();
  }
  return true;
}
