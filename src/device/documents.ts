import {
  getDocumentAsync,
  type DocumentPickerAsset,
  type DocumentPickerOptions,
  type DocumentPickerResult,
} from 'expo-document-picker';
import type { ImagePickerOptions, ImagePickerResult } from 'expo-image-picker';

import { systemPage } from './presenting';

/** Files of any kind, by their place on the device; none when somebody closes it. */
export const openFiles = async (options: DocumentPickerOptions = {}): Promise<DocumentPickerAsset[]> =>
  (await systemPage<DocumentPickerResult>(() => getDocumentAsync(options), { canceled: true, assets: null })).assets ??
  [];

/** Systems that don't know the photos of iPhones give them no type, and hide them unless their endings are named. */
const types = { images: ['image/*', '.heic', '.heif'], videos: ['video/*'] };

/** Photos and videos by their place among the files, told in the way of the library. */
export async function openDocuments(options: ImagePickerOptions): Promise<ImagePickerResult> {
  const type = (options.mediaTypes as (keyof typeof types)[]).flatMap((kind) => types[kind]);
  const assets = await openFiles({ type, multiple: options.allowsMultipleSelection ?? false });
  if (!assets.length) return { canceled: true, assets: null };
  return {
    canceled: false,
    assets: assets.map(({ uri, name, size, file }) => ({
      uri,
      fileName: name,
      ...(size !== undefined && { fileSize: size }),
      ...(file && { file }),
      width: 0,
      height: 0,
    })),
  };
}
