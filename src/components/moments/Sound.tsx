import { Image } from 'expo-image';
import { View } from 'react-native';

import { useStrings } from '../../i18n/index.ts';
import { IMAGES } from '../../theme/images.ts';
import { useStyle } from '../../theme/index.ts';
import { Moment } from '../../theme/sheets/Moment.ts';
import { Touch } from '../buttons/Touch.tsx';
import { useSound } from './useSound.ts';

/** A recording, which plays when somebody asks for it. */
export default function Sound({ url }: { url: string }) {
  const styles = useStyle(Moment);
  const { audio } = useStrings();
  const { player, status, play } = useSound(url);
  const { playing, didJustFinish } = status;
  const press = () => (playing ? player.pause() : play(didJustFinish || player.currentTime >= player.duration));
  return (
    <View style={styles.sound}>
      <Touch aria-label={audio} aria-pressed={playing} onPress={press}>
        <Image source={playing ? IMAGES.PauseAudio : IMAGES.PlayAudio} accessibilityLabel="" style={styles.play} />
      </Touch>
    </View>
  );
}
