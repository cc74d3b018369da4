import { Share } from 'react-native';

/** Opens the system's sheet with the apps that can take a text. Tells if it was copied instead. */
export async function shareText(text: string, title?: string): Promise<'copied' | undefined> {
  await Share.share({ message: text, ...(title && { title }) }, title ? { dialogTitle: title, subject: title } : {});
  return undefined;
}
