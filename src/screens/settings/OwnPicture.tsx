import { Image } from 'expo-image';
import pencil from 'lucide-static/dist/esm/icons/pencil.mjs';
import { View } from 'react-native';

import { AvatarComponent } from '../../components/avatar/AvatarComponent.tsx';
import { Touch } from '../../components/buttons/Touch.tsx';
import { COLORS, useStyle } from '../../theme/index.ts';
import { icon } from '../../theme/pictures/icon.ts';
import { SettingScreen } from './settingsStyles.ts';

interface Props {
  name: string | null | undefined;
  /** The stored picture. */
  signed?: string | null | undefined;
  /** One that was picked and is not stored yet. */
  source?: string | undefined;
  label: string;
  /** Without it the picture stays as it is, and has no pencil. */
  onPress?: () => unknown;
}

/** One's own picture, with a pencil where it can be changed. */
export function OwnPicture({ name, signed, source, label, onPress }: Props) {
  const styles = useStyle(SettingScreen);
  const picture = <AvatarComponent name={name} signed={signed} source={source} size={120} fontSize={40} />;
  if (!onPress) return picture;
  return (
    <View>
      {picture}
      <View style={[styles.pencilView, styles.pencilContainer]}>
        <Image source={icon(pencil, COLORS.white)} accessibilityLabel="" style={styles.pencil} />
      </View>
      <Touch aria-label={label} onPress={onPress} style={styles.avatarTouchable} />
    </View>
  );
}
