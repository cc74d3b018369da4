import { File, Paths } from 'expo-file-system';
import { Asset, requestPermissionsAsync } from 'expo-media-library';

/** Saves a picture among the person's photos. Gives whether the system lets the app do so. */
export async function savePicture(url: string, name: string): Promise<boolean> {
  const { granted } = await requestPermissionsAsync(true);
  if (!granted) return false;
  const file = await File.downloadFileAsync(url, new File(Paths.cache, name), { idempotent: true });
  try {
    await Asset.create(file.uri);
  } finally {
    file.delete();
  }
  return true;
}
