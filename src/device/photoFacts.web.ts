import type { ImagePickerAsset } from 'expo-image-picker';
import { factsOf, type PhotoFacts, type PhotoTags } from './photoTags.ts';

type Tags = PhotoTags & { latitude?: number; longitude?: number };

const wanted = { tiff: true, exif: true, gps: true, reviveValues: false };

/** The reader comes with the first photo. Without a network it may not, and the photo is wanted all the same. */
const tagsOf = (file: File): Promise<Tags | undefined> =>
  import('exifr').then(({ parse }) => parse(file, wanted) as Promise<Tags | undefined>).catch(() => undefined);

/** Reads from the file itself, since browsers tell nothing of it. */
export async function photoFacts({ file, type }: ImagePickerAsset): Promise<PhotoFacts> {
  const tags = file && type === 'image' ? await tagsOf(file) : undefined;
  return factsOf({ ...tags, GPSLatitude: tags?.latitude, GPSLongitude: tags?.longitude });
}
