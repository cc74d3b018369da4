import { useEventListener } from 'expo';
import { Image } from 'expo-image';
import { useVideoPlayer, VideoView } from 'expo-video';
import { useEffect, useRef, useState, type ComponentRef } from 'react';
import { Pressable, View } from 'react-native';

import { IconButton } from '../../components/buttons/IconButton.tsx';
import { Touch } from '../../components/buttons/Touch.tsx';
import { goBack } from '../../components/header/BackButton.tsx';
import { useKeptFile } from '../../components/journals/useKeptFile.ts';
import { useFilmHeard } from '../../components/moments/useFilmHeard.ts';
import { useSoundAlone } from '../../components/moments/useSoundAlone.ts';
import { useInsets } from '../../components/sheets/insets';
import { useEscape } from '../../device/escape';
import { playFilm } from '../../device/playing';
import { useStrings } from '../../i18n/index.ts';
import { isOnline } from '../../messages/isOnline.ts';
import { showFailure } from '../../messages/showFailure.ts';
import { useParams } from '../../navigation/navigation.ts';
import { IMAGES } from '../../theme/images.ts';
import { COLORS, useStyle } from '../../theme/index.ts';
import { Moment } from '../../theme/sheets/Moment.ts';

/** Milliseconds that the controls stay after the last touch. */
const shown = 2000;

/** A moment's video on the whole screen, over and over until somebody leaves. */
export default function NarevoFullscreenVideo() {
  const [tries, setTries] = useState(0);
  return <Film key={tries} onAgain={() => setTries(tries + 1)} />;
}

/** A player doesn't fetch by itself again what it could not have: `onAgain` makes a new one. */
function Film({ onAgain }: { onAgain: () => void }) {
  const { videoFile, waiting } = useParams('NarevoFullscreenVideo');
  // The card's own address of it ends once the server has the file.
  const kept = useKeptFile(waiting);
  useEscape(goBack);
  const styles = useStyle(Moment);
  const texts = useStrings();
  const { top } = useInsets();
  const [controls, setControls] = useState(true);
  const source = waiting ? (kept ?? null) : videoFile;
  const player = useVideoPlayer(source, (made) => {
    made.loop = true;
  });
  const view = useRef<ComponentRef<typeof View>>(null);
  // A browser can only play what is on the page already.
  useEffect(() => {
    if (source) playFilm(player, view.current);
  }, [player, source]);
  useEventListener(player, 'statusChange', ({ status }) => {
    if (status === 'error' && isOnline()) showFailure('server');
  });
  const play = () => (player.status === 'error' ? onAgain() : playFilm(player, view.current));
  const isPlaying = useFilmHeard(player);
  useSoundAlone(player, view);
  const [begun, setBegun] = useState(false);
  if (isPlaying && !begun) setBegun(true);
  useEffect(() => {
    // Some phones start nothing that can be heard without another press.
    if (!begun) return undefined;
    const timer = setTimeout(() => setControls(false), shown);
    return () => clearTimeout(timer);
  }, [begun, controls, isPlaying]);
  return (
    <View ref={view} style={styles.viewer}>
      <Pressable
        role="button"
        aria-label={texts.video}
        aria-expanded={controls}
        onPress={() => setControls(!controls)}
        style={[styles.whole, { outlineWidth: 0 }]}
      >
        <VideoView player={player} nativeControls={false} playsInline contentFit="contain" style={styles.filling} />
      </Pressable>
      {controls && (
        <View style={[styles.controls, { pointerEvents: 'box-none' }]}>
          <Touch
            aria-label={isPlaying ? texts.pause : texts.play}
            onPress={() => (isPlaying ? player.pause() : play())}
          >
            <Image
              source={isPlaying ? IMAGES.PauseIcon : IMAGES.PlayIcon}
              accessibilityLabel=""
              style={styles.control}
            />
          </Touch>
        </View>
      )}
      <IconButton
        icon={IMAGES.close}
        tintColor={COLORS.white}
        size={20}
        label={texts.close}
        style={[styles.close, { top: top + 4 }]}
        onPress={goBack}
      />
    </View>
  );
}
