import { useAudioPlayer, useAudioPlayerStatus } from 'expo-audio';
import { Image } from 'expo-image';
import { View } from 'react-native';

import { useStrings } from '../../i18n/index.ts';
import { IMAGES } from '../../theme/images.ts';
import { useStyle } from '../../theme/index.ts';
import { Moment } from '../../theme/sheets/Moment.ts';
import { Touch } from '../buttons/Touch.tsx';
import { useHeardAlone } from './useHeardAlone.ts';

/** A recording, which plays when somebody asks for it. */
export default function Sound({ url }: { url: string }) {
  const styles = useStyle(Moment);
  const { audio } = useStrings();
  const player = useAudioPlayer(url);
  const { playing, didJustFinish } = useAudioPlayerStatus(player);
  useHeardAlone(player, playing);
  const press = async () => {
    if (playing) return player.pause();
    if (didJustFinish || player.currentTime >= player.duration) await player.seekTo(0);
    player.play();
  };
  return (
    <View style={styles.sound}>
      <Touch aria-label={audio} aria-pressed={playing} onPress={press}>
        <Image source={playing ? IMAGES.PauseAudio : IMAGES.PlayAudio} accessibilityLabel="" style={styles.play} />
      </Touch>
    </View>
  );
}
