import { useEvent, useEventListener } from 'expo';
import { Image } from 'expo-image';
import { useVideoPlayer, VideoView } from 'expo-video';
import { useEffect, useRef, useState, type ComponentRef } from 'react';
import { View } from 'react-native';

import type { Measures } from '../../../schema/media.ts';
import { watchInView } from '../../device/inView';
import { filmSize, playFilm } from '../../device/playing';
import type { ShownMedia } from '../../graphql/records.ts';
import { useStrings } from '../../i18n/index.ts';
import { goTo } from '../../navigation/navigation.ts';
import { IMAGES } from '../../theme/images.ts';
import { useStyle, useTheme } from '../../theme/index.ts';
import { Moment } from '../../theme/sheets/Moment.ts';
import { Touch } from '../buttons/Touch.tsx';
import { measuresOf, noteMeasures, roomFor } from './proportions.ts';

/** A video that plays, without sound, while all of it can be seen. A press shows it on the whole screen. */
export default function Video({ medium, url }: { medium: ShownMedia; url: string }) {
  const styles = useStyle(Moment);
  const { faint } = useTheme();
  const { video } = useStrings();
  const box = useRef<ComponentRef<typeof View>>(null);
  const player = useVideoPlayer(url, (made) => {
    // Browsers and people alike want to be asked before a page makes a noise.
    made.muted = true;
  });
  const track = useEvent(player, 'sourceLoad')?.availableVideoTracks[0]?.size;
  const [found, setFound] = useState<Measures>();
  const [unseen, setUnseen] = useState(false);
  useEventListener(player, 'statusChange', ({ status }) => {
    const now = status === 'readyToPlay' ? filmSize(box.current) : undefined;
    setUnseen(status === 'error' || now?.width === 0);
    if (!now?.width) return;
    noteMeasures(medium.filename, now);
    setFound(now);
  });
  const size = measuresOf(medium) ?? found ?? (track && track.width > 0 ? track : undefined);
  useEffect(() => {
    const view = box.current;
    return view ? watchInView(view, (inside) => (inside ? playFilm(player, view) : player.pause())) : undefined;
  }, [player]);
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
        style={size ? [styles.photo, roomFor(size, styles.photo)] : styles.media}
      />
      {unseen && (
        <View style={styles.controls}>
          <Image source={IMAGES.videoColor} tintColor={faint} accessibilityLabel="" style={styles.unseen} />
        </View>
      )}
    </Touch>
  );
}
