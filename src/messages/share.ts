import { Share } from 'react-native';

import { openOnce } from '../device/outside.ts';

export const copiesLinks = false;

/** Opens the system's sheet with the apps that can take a text. */
export const shareText = async (text: string, title?: string): Promise<void> => {
  await openOnce(() => Share.share({ message: text, ...(title && { title }) }));
};
