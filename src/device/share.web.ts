/** Opens the system's sheet where the browser has one; elsewhere the text can be pasted afterwards. */
export async function shareText(text: string): Promise<void> {
  if (!('share' in navigator)) return (navigator as Navigator).clipboard.writeText(text);
  try {
    await navigator.share({ text });
  } catch (error) {
    // Closing the sheet is no failure.
    if (!(error instanceof DOMException && error.name === 'AbortError')) throw error;
  }
}
