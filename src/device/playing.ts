import type { VideoPlayer } from 'expo-video';

import type { Measures } from '../../schema/media.ts';

/** Starts the film that `view` shows. */
export const playFilm = (player: VideoPlayer, _view: unknown): void => player.play();

/** On phones, its player tells how large a film is. */
export const filmSize = (_view: unknown): Measures | undefined => undefined;
