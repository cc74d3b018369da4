import { useEvent } from 'expo';
import { useVideoPlayer, VideoView } from 'expo-video';
import { useEffect, useRef, type ComponentRef } from 'react';
import type { View } from 'react-native';

import { watchInView } from '../../device/inView';
import { useStrings } from '../../i18n/index.ts';
import { goTo } from '../../navigation/navigation.ts';
import { useStyle } from '../../theme/index.ts';
import { Moment } from '../../theme/sheets/Moment.ts';
import { Touch } from '../buttons/Touch.tsx';

/** A video that plays, without sound, while all of it can be seen. A press shows it on the whole screen. */
export default function Video({ url, waiting }: { url: string; waiting: string | undefined }) {
  const styles = useStyle(Moment);
  const { video } = useStrings();
  const box = useRef<ComponentRef<typeof View>>(null);
  const player = useVideoPlayer(url, (made) => {
    // Browsers and people alike want to be asked before a page makes a noise.
    made.muted = true;
  });
  const size = useEvent(player, 'sourceLoad')?.availableVideoTracks[0]?.size;
  useEffect(
    () => (box.current ? watchInView(box.current, (inside) => (inside ? player.play() : player.pause())) : undefined),
    [player],
  );
  return (
    <Touch ref={box} aria-label={video} onPress={() => goTo('NarevoFullscreenVideo', { videoFile: url, waiting })}>
      <VideoView
        player={player}
        nativeControls={false}
        contentFit="cover"
        style={[styles.media, size && size.width > 0 && { height: undefined, aspectRatio: size.width / size.height }]}
      />
    </Touch>
  );
}
