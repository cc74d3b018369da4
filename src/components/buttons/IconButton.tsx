import { Image, type ImageStyle } from 'expo-image';
import type { StyleProp, ViewStyle } from 'react-native';

import type { Picture } from '../../device/picture.ts';
import { centred } from '../../theme/layout.ts';
import { Touch } from './Touch.tsx';

interface Props {
  icon: Picture;
  /** What it does, for screen readers. */
  label: string;
  onPress?: (() => unknown) | null;
  disabled?: boolean;
  size?: number;
  tintColor?: string;
  style?: StyleProp<ViewStyle>;
  iconStyle?: StyleProp<ImageStyle>;
}

/** A button that is only a picture, with room for a finger around it. */
export function IconButton({ icon, label, onPress, disabled = false, size = 22, tintColor, style, iconStyle }: Props) {
  return (
    <Touch
      aria-label={label}
      disabled={disabled}
      onPress={onPress}
      style={[{ ...centred, width: 44, height: 44 }, disabled && { opacity: 0.5 }, style]}
    >
      <Image
        source={icon}
        tintColor={tintColor}
        accessibilityLabel=""
        style={[{ width: size, height: size }, iconStyle]}
      />
    </Touch>
  );
}
