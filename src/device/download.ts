import { File, Paths } from 'expo-file-system';
import { Platform } from 'react-native';

import { openOutside } from './outside.ts';

/** Characters that names of files cannot have. */
const fileName = (name: string) => name.replace(/[\\/:*?"<>|\p{Cc}]+/gu, ' ');

/** Saves a file where people find it: on Android the system's downloads, elsewhere the app's documents. */
export async function download(url: string, name: string): Promise<void> {
  const saved = fileName(name);
  if (Platform.OS === 'android') {
    // The browser hands it to the system, which shows how it gets on and opens it afterwards.
    await openOutside(`${url}&download=${encodeURIComponent(saved)}`);
  } else await File.downloadFileAsync(url, new File(Paths.document, saved), { idempotent: true });
}
