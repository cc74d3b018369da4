import type { ImagePickerAsset } from 'expo-image-picker';
import { factsOf, type PhotoFacts, type PhotoTags } from './photoTags.ts';

/** Reads from the file itself, since browsers tell nothing of it. The reader comes when the first photo does. */
export async function photoFacts({ file, type }: ImagePickerAsset): Promise<PhotoFacts> {
  if (!file || type !== 'image') return {};
  const { parse } = await import('exifr');
  const wanted = { tiff: true, exif: true, gps: true, reviveValues: false };
  const tags = (await parse(file, wanted).catch(() => undefined)) as
    (PhotoTags & { latitude?: number; longitude?: number }) | undefined;
  return factsOf({ ...tags, GPSLatitude: tags?.latitude, GPSLongitude: tags?.longitude });
}
