import { useEvent } from 'expo';
import { useVideoPlayer, VideoView } from 'expo-video';
import { useEffect, useRef, type ComponentRef } from 'react';
import type { View } from 'react-native';

import { watchInView } from '../../device/inView';
import type { ShownMedia } from '../../graphql/records.ts';
import { useStrings } from '../../i18n/index.ts';
import { goTo } from '../../navigation/navigation.ts';
import { useStyle } from '../../theme/index.ts';
import { Moment } from '../../theme/sheets/Moment.ts';
import { Touch } from '../buttons/Touch.tsx';
import { measuresOf } from './proportions.ts';

/** A video that plays, without sound, while all of it can be seen. A press shows it on the whole screen. */
export default function Video({ medium, url }: { medium: ShownMedia; url: string }) {
  const styles = useStyle(Moment);
  const { video } = useStrings();
  const box = useRef<ComponentRef<typeof View>>(null);
  const player = useVideoPlayer(url, (made) => {
    // Browsers and people alike want to be asked before a page makes a noise.
    made.muted = true;
  });
  const found = useEvent(player, 'sourceLoad')?.availableVideoTracks[0]?.size;
  const loaded = useEvent(player, 'statusChange', { status: player.status }).status === 'readyToPlay';
  const size = measuresOf(medium) ?? (found && found.width > 0 ? found : undefined);
  useEffect(
    () => (box.current ? watchInView(box.current, (inside) => (inside ? player.play() : player.pause())) : undefined),
    [player],
  );
  return (
    <Touch
      ref={box}
      aria-label={video}
      onPress={() => goTo('NarevoFullscreenVideo', { videoFile: url, waiting: medium.waiting })}
    >
      <VideoView
        player={player}
        nativeControls={false}
        playsInline
        contentFit="contain"
        // Browsers don't tell how large it is, and take it as it comes.
        style={
          size
            ? [styles.film, { aspectRatio: size.width / size.height }]
            : loaded
              ? [styles.film, { height: 'auto' }]
              : styles.media
        }
      />
    </Touch>
  );
}
