import { Image } from 'expo-image';
import camera from 'lucide-static/dist/esm/icons/camera.mjs';
import pencil from 'lucide-static/dist/esm/icons/pencil.mjs';
import { View } from 'react-native';

import { COLORS, useStyle } from '../../theme/index.ts';
import { icon } from '../../theme/pictures/icon.ts';
import { Touch } from '../buttons/Touch.tsx';
import { AvatarComponent } from './AvatarComponent.tsx';
import { OwnPictureStyles } from './ownPictureStyles.ts';

interface Props {
  name: string | null | undefined;
  /** The stored picture. */
  signed?: string | null | undefined;
  /** One that was picked and is not stored yet. */
  source?: string | undefined;
  label: string;
  size?: number;
  /** A camera in place of the pencil, for the picture of somebody else. */
  photo?: boolean;
  /** Without it the picture stays as it is, and has no pencil. */
  onPress?: () => unknown;
}

/** A picture that can be changed. */
export function OwnPicture({ name, signed, source, label, size = 120, photo = false, onPress }: Props) {
  const styles = useStyle(OwnPictureStyles);
  const picture = <AvatarComponent name={name} signed={signed} source={source} size={size} fontSize={size / 3} />;
  if (!onPress) return picture;
  return (
    <View>
      {picture}
      <View style={styles.badge}>
        <Image source={icon(photo ? camera : pencil, COLORS.white)} accessibilityLabel="" style={styles.icon} />
      </View>
      <Touch aria-label={label} onPress={onPress} style={styles.touchable} />
    </View>
  );
}
