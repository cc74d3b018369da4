import type { ImagePickerOptions, ImagePickerResult } from 'expo-image-picker';
import { PermissionsAndroid } from 'react-native';

import { openLibrary as open } from './library.ts';

/** Android takes the place out of every photo that it hands over, unless the app was allowed to know it. */
export async function openLibrary(options: ImagePickerOptions): Promise<ImagePickerResult> {
  if (options.exif)
    await PermissionsAndroid.request('android.permission.ACCESS_MEDIA_LOCATION').catch((error: unknown) =>
      console.warn('Photos come without their place.', error),
    );
  return open(options);
}
