import type { VideoPlayer } from 'expo-video';

import type { Measures } from '../../schema/media.ts';

const filmIn = (view: unknown) => (view as Element | null)?.querySelector('video');

/** Starts the film that `view` shows. Browsers call it an error when it is stopped again before its first picture. */
export function playFilm(_player: VideoPlayer, view: unknown): void {
  filmIn(view)
    ?.play()
    .catch(() => undefined);
}

/** How large the film that `view` shows is. Of some, browsers play nothing but the sound: these have no size. */
export function filmSize(view: unknown): Measures | undefined {
  const film = filmIn(view);
  return film ? { width: film.videoWidth, height: film.videoHeight } : undefined;
}
