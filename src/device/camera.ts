import { launchCameraAsync, type ImagePickerOptions, type ImagePickerResult } from 'expo-image-picker';

import { systemPage } from './presenting';

export const openCamera = (options: ImagePickerOptions): Promise<ImagePickerResult> =>
  systemPage<ImagePickerResult>(() => launchCameraAsync(options), { canceled: true, assets: null });
