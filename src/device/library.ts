import { launchImageLibraryAsync, type ImagePickerOptions, type ImagePickerResult } from 'expo-image-picker';

import { systemPage } from './presenting';

export const openLibrary = (options: ImagePickerOptions): Promise<ImagePickerResult> =>
  systemPage<ImagePickerResult>(() => launchImageLibraryAsync(options), { canceled: true, assets: null });
