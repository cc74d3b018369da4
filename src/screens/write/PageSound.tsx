import { Text, View } from 'react-native';

import { IconButton } from '../../components/buttons/IconButton.tsx';
import { recordTime } from '../../components/capture/recordTime.ts';
import { useSound } from '../../components/moments/useSound.ts';
import { useStrings } from '../../i18n/index.ts';
import { IMAGES } from '../../theme/images.ts';
import { useStyle, useTheme } from '../../theme/index.ts';
import { MomentEditor } from './momentEditorStyles.ts';

/** The recording of a page. Each play begins at its start. */
export default function PageSound({ path, duration }: { path: string; duration: string | undefined }) {
  const styles = useStyle(MomentEditor);
  const texts = useStrings();
  const { darkMode } = useTheme();
  const { player, status, play } = useSound(path);
  const { playing, currentTime, duration: whole } = status;
  const press = () => (playing ? player.pause() : play(true));
  const icon = playing ? (darkMode ? 'pause_light' : 'pause_dark') : darkMode ? 'play_light' : 'play_dark';
  return (
    <View style={[styles.all, styles.sound]}>
      <Text style={styles.toolText}>{texts.recordedAudio}</Text>
      <Text style={styles.soundTime}>
        {currentTime || !duration ? recordTime((currentTime || (isFinite(whole) ? whole : 0)) * 1000) : duration}
      </Text>
      <IconButton icon={IMAGES[icon]} size={33} label={playing ? texts.pause : texts.play} onPress={press} />
    </View>
  );
}
