import { useEventListener } from 'expo';
import type { VideoPlayer } from 'expo-video';
import type { RefObject } from 'react';

import { filmSize } from '../../device/playing';
import { Strings } from '../../i18n/index.ts';
import { showToast } from '../../messages/toast.ts';

/** Of some films, browsers play nothing but the sound, and call that no error. Says so, since `view` stays black. */
export function useSoundAlone(player: VideoPlayer, view: RefObject<unknown>): void {
  useEventListener(player, 'playingChange', ({ isPlaying }) => {
    if (isPlaying && filmSize(view.current)?.width === 0)
      showToast({ type: 'error', position: 'bottom', text2: Strings.fileUnusableHint });
  });
}
