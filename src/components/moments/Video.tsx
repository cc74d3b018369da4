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

interface Props {
  medium: ShownMedia;
  url: string;
}

/**
 * A video that plays, without sound, while all of it can be seen. It goes on from where it was first read for as long as
 * it can: its address changes when it is saved, and whenever the server signs it anew.
 */
export default function Video({ medium, url }: Props) {
  const [source, setSource] = useState(url);
  const [unseen, setUnseen] = useState(false);
  if (unseen && source !== url) {
    setSource(url);
    setUnseen(false);
  }
  return <Film key={source} medium={medium} source={source} url={url} unseen={unseen} onUnseen={setUnseen} />;
}

interface FilmProps extends Props {
  /** Where it is read. A press shows it on the whole screen, from its newest address. */
  source: string;
  unseen: boolean;
  onUnseen: (unseen: boolean) => void;
}

function Film({ medium, source, url, unseen, onUnseen }: FilmProps) {
  const styles = useStyle(Moment);
  const { faint } = useTheme();
  const { video } = useStrings();
  const box = useRef<ComponentRef<typeof View>>(null);
  const player = useVideoPlayer(source, (made) => {
    // Browsers and people alike want to be asked before a page makes a noise.
    made.muted = true;
  });
  const track = useEvent(player, 'sourceLoad')?.availableVideoTracks[0]?.size;
  const [found, setFound] = useState<Measures>();
  useEventListener(player, 'statusChange', ({ status }) => {
    const now = status === 'readyToPlay' ? filmSize(box.current) : undefined;
    onUnseen(status === 'error' || now?.width === 0);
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
