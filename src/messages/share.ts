import { Share } from 'react-native';

import { systemPage } from '../device/presenting';

export const copiesLinks = false;

/** Opens the system's sheet with the apps that can take a text. */
export const shareText = async (text: string, title?: string): Promise<void> => {
  await systemPage(() => Share.share({ message: text, ...(title && { title }) }));
};
