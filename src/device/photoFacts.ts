import type { ImagePickerAsset } from 'expo-image-picker';
import { factsOf, type PhotoFacts, type PhotoTags } from './photoTags.ts';

/** What the phone's library or camera knows of a photo. */
export const photoFacts = ({ exif }: ImagePickerAsset): Promise<PhotoFacts> =>
  Promise.resolve(factsOf((exif ?? {}) as PhotoTags));
