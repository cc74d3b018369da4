import { useEffect } from 'react';

let heard: { pause: () => void } | undefined;

/** Whoever starts a film or recording wants to hear that one: what was playing until now is stopped. */
export function useHeardAlone(player: { pause: () => void }, playing: boolean): void {
  useEffect(() => {
    if (!playing) return undefined;
    if (heard !== player) heard?.pause();
    heard = player;
    return () => {
      if (heard === player) heard = undefined;
    };
  }, [player, playing]);
}
