import { setAudioModeAsync, useAudioPlayer, useAudioPlayerStatus } from 'expo-audio';

import { useHeardAlone } from './useHeardAlone.ts';

/** The player of a recording, which sounds on phones that are switched to silent, too: somebody asked for it. */
export function useSound(source: string) {
  const player = useAudioPlayer(source);
  const status = useAudioPlayerStatus(player);
  useHeardAlone(player, status.playing);
  const play = async (fromStart: boolean) => {
    await setAudioModeAsync({ playsInSilentMode: true });
    if (fromStart) await player.seekTo(0);
    player.play();
  };
  return { player, status, play };
}
