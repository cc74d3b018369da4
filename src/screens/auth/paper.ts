import { printAsync } from 'expo-print';

import { systemPage } from '../../device/presenting';
import { shareText } from '../../messages/share';

/** Hands a text to the system's sheet, which can put it into a file. */
export const saveText = (text: string, _name: string): Promise<void> => shareText(text);

/** Prints a text of plain lines. */
export const printText = (title: string, text: string): Promise<void> =>
  systemPage(
    () => printAsync({ html: `<h1>${title}</h1><pre style="font-size: 20px">${text}</pre>` }),
    undefined,
  ).catch((error: unknown) => {
    // An iPhone says so when somebody closes its page without printing.
    if ((error as { code?: string }).code !== 'ERR_PRINT_INCOMPLETE') throw error;
  });
