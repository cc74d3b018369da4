import type { ImagePickerAsset } from 'expo-image-picker';
import { factsOf, type PhotoFacts, type PhotoTags } from './photoTags.ts';

type Tags = PhotoTags & { latitude?: number; longitude?: number };

const wanted = { tiff: true, exif: true, gps: true, reviveValues: false };

/** The reader doesn't know its way through every kind of file, but through the tags themselves, whose beginning is marked. */
async function tagsWithin(file: File): Promise<Uint8Array | undefined> {
  const bytes = new Uint8Array(await file.arrayBuffer());
  const mark = /(?:Exif\0\0|EXIF[^]{4})(?=II\*\0|MM\0\*)/.exec(new TextDecoder('latin1').decode(bytes));
  return mark ? bytes.subarray(mark.index + mark[0].length) : undefined;
}

async function tagsOf(file: File): Promise<Tags | undefined> {
  // The reader comes with the first photo. Without a network it may not, and the photo is wanted all the same.
  const reader = await import('exifr').catch(() => undefined);
  const read = (from: File | Uint8Array): Promise<(Tags & { errors?: unknown }) | undefined> =>
    reader!.parse(from, wanted).catch((errors: unknown) => ({ errors }));
  const tags = reader && (await read(file));
  if (!tags?.errors) return tags;
  const within = await tagsWithin(file);
  return within && read(within);
}

/** Reads from the file itself, since browsers tell nothing of it. */
export async function photoFacts({ file, type }: ImagePickerAsset): Promise<PhotoFacts> {
  const tags = file && type === 'image' ? await tagsOf(file) : undefined;
  return factsOf({ ...tags, GPSLatitude: tags?.latitude, GPSLongitude: tags?.longitude });
}
