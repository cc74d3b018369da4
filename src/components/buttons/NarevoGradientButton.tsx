import { Image } from 'expo-image';
import { LinearGradient } from 'expo-linear-gradient';
import { Text, type ImageStyle, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';

import type { Picture } from '../../device/picture.ts';
import { COLORS, dressed, FONTS, useScript, useSizes } from '../../theme/index.ts';
import { useLate } from '../loaders/useLate.ts';
import { Touch } from './Touch.tsx';
import { HIDDEN, Working } from './Working.tsx';

export interface NarevoGradientButtonProps {
  title?: string;
  onPress?: (() => unknown) | null;
  /** Size and margins of the button. */
  customStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  borderRadius?: number;
  disabled?: boolean;
  /** With `disabled`: it doesn't fade, because it only shows something. */
  suggestionAI?: boolean;
  image?: Picture;
  imageSize?: StyleProp<ImageStyle>;
  isLoading?: boolean;
  /** What a screen reader says in place of the title. */
  label?: string;
}

/** Filled with the colours of the brand, from one end to the other. */
export function NarevoGradientButton({
  title,
  onPress,
  customStyle,
  textStyle,
  borderRadius = 0,
  disabled = false,
  suggestionAI = false,
  image,
  imageSize,
  isLoading = false,
  label,
}: NarevoGradientButtonProps) {
  const { getFontSize } = useSizes();
  const late = useLate(isLoading);
  const words = dressed({ color: COLORS.white, fontFamily: FONTS.fontMedium, fontSize: getFontSize(14) }, useScript());
  return (
    <Touch
      disabled={disabled}
      aria-busy={isLoading}
      aria-label={label ?? title}
      onPress={isLoading ? null : onPress}
      style={[{ borderRadius }, customStyle, disabled && !suggestionAI && { opacity: 0.2 }]}
    >
      <LinearGradient
        colors={[COLORS.gradientColor, COLORS.primaryColor]}
        start={{ x: 0, y: 0 }}
        end={{ x: 1, y: 0 }}
        style={{ flexGrow: 1, borderRadius, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' }}
      >
        {image != null && (
          <Image source={image} accessibilityLabel="" contentFit="contain" style={[imageSize, late && HIDDEN]} />
        )}
        {title != null && <Text style={[words, textStyle, late && HIDDEN]}>{title}</Text>}
        {late && <Working />}
      </LinearGradient>
    </Touch>
  );
}
