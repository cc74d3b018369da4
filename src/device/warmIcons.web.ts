import type { Picture } from './picture.ts';

/** Held, since the browser forgets what nobody has. */
const ready: HTMLImageElement[] = [];

/**
 * Has the browser read icons while nobody waits. Each takes it two milliseconds, which a page that shows twenty of them
 * for the first time would take at once.
 */
export function warmIcons(icons: readonly Picture[]): void {
  if (typeof requestIdleCallback !== 'function') return;
  const rest = [...icons];
  const some = (idle: IdleDeadline) => {
    while (rest.length && idle.timeRemaining() > 5) {
      const icon = rest.pop();
      if (typeof icon !== 'object') continue;
      const image = new Image();
      image.src = icon.uri;
      ready.push(image);
    }
    if (rest.length) requestIdleCallback(some);
  };
  requestIdleCallback(some);
}

/** Has the browser read a picture before it shows, so that it stands there at once. */
export async function warmPicture(uri: string): Promise<void> {
  const image = new Image();
  image.src = uri;
  // What can't be read shows that by itself.
  await image.decode().catch(() => undefined);
  // Long enough for whoever is about to show it.
  setTimeout(() => image.remove(), 5000);
}
