import { launchImageLibraryAsync, type ImagePickerOptions } from 'expo-image-picker';
import { PermissionsAndroid } from 'react-native';

/** Android takes the place out of every photo that it hands over, unless the app was allowed to know it. */
export async function openLibrary(options: ImagePickerOptions): ReturnType<typeof launchImageLibraryAsync> {
  if (options.exif) await PermissionsAndroid.request('android.permission.ACCESS_MEDIA_LOCATION');
  return launchImageLibraryAsync(options);
}
