import { useEventListener } from 'expo';
import { setAudioModeAsync, useAudioPlayer, useAudioPlayerStatus } from 'expo-audio';
import { useRef } from 'react';

import { isOnline } from '../../messages/isOnline.ts';
import { showFailure } from '../../messages/showFailure.ts';
import { useHeardAlone } from './useHeardAlone.ts';

/** The player of a recording, which sounds on phones that are switched to silent, too: somebody asked for it. */
export function useSound(source: string) {
  const player = useAudioPlayer(source);
  const status = useAudioPlayerStatus(player);
  useHeardAlone(player, status.playing);
  /** Somebody waits for it. It is fetched before that, and then nobody needs to hear that it could not be. */
  const wanted = useRef(false);
  useEventListener(player, 'playbackStatusUpdate', ({ error }) => {
    if (!error || !wanted.current) return;
    wanted.current = false;
    if (isOnline()) showFailure('server');
  });
  const play = async (fromStart: boolean) => {
    await setAudioModeAsync({ playsInSilentMode: true });
    // A player doesn't fetch by itself again what it could not have.
    if (status.error) player.replace(source);
    else if (fromStart) await player.seekTo(0);
    wanted.current = true;
    player.play();
  };
  return { player, status, play };
}
