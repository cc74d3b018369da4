/** What was copied last, once the person has allowed this page to look; it never asks for that by itself. */
export async function copiedText(): Promise<string> {
  try {
    const { state } = await navigator.permissions.query({ name: 'clipboard-read' as PermissionName });
    return state === 'granted' ? await navigator.clipboard.readText() : '';
  } catch {
    // Some browsers don't know this permission, and none lets a page in the background read.
    return '';
  }
}

export const copyText = (text: string): Promise<void> => navigator.clipboard.writeText(text);
