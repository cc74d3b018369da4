/** Has the browser read a picture before it shows, so that it stands there at once. */
export async function preloadPicture(uri: string): Promise<void> {
  const image = new Image();
  image.src = uri;
  // What can't be read shows that by itself.
  await image.decode().catch(() => undefined);
  // Long enough for whoever is about to show it.
  setTimeout(() => image.remove(), 5000);
}
