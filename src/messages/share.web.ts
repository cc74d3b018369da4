import { copyText } from '../device/clipboard';
import { Strings } from '../i18n/index.ts';
import { afterPress } from './afterPress.ts';
import { showToast } from './toast.ts';

/** Whether a link is copied, since this browser has no sheet for it. */
export const copiesLinks = !('share' in navigator);

/** Opens the system's sheet where the browser has one; elsewhere the text can be pasted afterwards. */
export async function shareText(text: string, title?: string): Promise<void> {
  if (copiesLinks) {
    const copied = await afterPress(text, Strings.copy, () => copyText(text));
    if (copied) showToast({ type: 'success', text2: Strings.linkCopied });
    return;
  }
  try {
    await afterPress(text, Strings.share, () => navigator.share({ text, ...(title && { title }) }));
  } catch (error) {
    // Closing the sheet is no failure.
    if (!(error instanceof DOMException && error.name === 'AbortError')) throw error;
  }
}
