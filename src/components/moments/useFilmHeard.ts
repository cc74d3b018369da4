import { NavigationContext } from '@react-navigation/native';
import { useEvent } from 'expo';
import type { VideoPlayer } from 'expo-video';
import { useContext, useEffect } from 'react';

import { useHeardAlone } from './useHeardAlone.ts';

/** Keeps a film with sound the only one that is heard, and silent below another page. Tells whether it plays. */
export function useFilmHeard(player: VideoPlayer): boolean {
  const { isPlaying } = useEvent(player, 'playingChange', { isPlaying: player.playing });
  useHeardAlone(player, isPlaying);
  const page = useContext(NavigationContext);
  useEffect(() => page?.addListener('blur', () => player.pause()), [page, player]);
  return isPlaying;
}
