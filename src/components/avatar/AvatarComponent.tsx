/*
 * Draws a round avatar in layers: a tinted disc, the initials, the picture over them, and a button
 * on top when `onPress` is given. The address of the stored picture goes before `source`. Which
 * picture failed to load is kept in state, and comparing it with the present one decides whether
 * the initials are drawn.
 */
import { Image, type ImageStyle } from 'expo-image';
import { useState } from 'react';
import { Pressable, StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';

import { usePictureUrl } from '../../api/media.ts';
import { isTablet } from '../../device/kind';
import type { Picture } from '../../device/picture.ts';
import { useStrings } from '../../i18n/index.ts';
import { COLORS, FONTS, useSizes, useTheme } from '../../theme/index.ts';
import { useAsyncPress } from '../buttons/useAsyncPress.ts';
import { initialsOf, tintOf } from './initials.ts';

const SIZES = { small: 34, medium: 50, large: 75 };

interface Props {
  name?: string | null | undefined;
  /** The stored picture's name or path; its small copy is shown. */
  signed?: string | null | undefined;
  /** A picture's address, shown until the stored one is there. */
  source?: Picture | string | null | undefined;
  size?: number | keyof typeof SIZES;
  /**
   * Capped at 45% of the diameter: a small disc of 34 takes letters of at most 15.3.
   */
  fontSize?: number;
  onPress?: () => void;
  /**
   * Applied after `placeholderStyle`, so it wins where both set the same property.
   */
  containerStyle?: StyleProp<ViewStyle>;
  placeholderStyle?: StyleProp<ViewStyle>;
  avatarStyle?: StyleProp<ImageStyle>;
}

/** A person or a team in a circle: the picture, or the initials where there is none, or it can't be had. */
export function AvatarComponent(props: Props) {
  const { name, signed, source, size = 'small', fontSize, onPress } = props;
  const press = useAsyncPress(onPress);
  const { guestUser } = useStrings();
  const { darkMode } = useTheme();
  const { getFontSize } = useSizes();
  const copy = usePictureUrl(signed, 'small');
  // An empty or null `source` becomes undefined, the one value that stands for "no picture" in the
  // checks below.
  const picture = copy ?? (source || undefined);
  // Keeps the picture that failed and not a mere flag, so another picture gets its own try without
  // a reset. It starts undefined, which equals a missing picture, so the initials stand there
  // until an address comes.
  const [failed, setFailed] = useState<typeof picture>();
  const diameter = typeof size === 'number' ? size : SIZES[size];
  const circle = { width: diameter, height: diameter, borderRadius: diameter / 2 };
  const [ground, letters] = name
    ? tintOf(name)
    : darkMode
      ? [COLORS.black4, COLORS.gray12]
      : [COLORS.gray7, COLORS.lightGreyColor];
  const disc: ViewStyle = {
    ...circle,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    backgroundColor: ground,
  };
  // An empty name gets the guest's label too, just as `initialsOf` falls back to it. The label
  // sits on the view or on the button, never on both.
  const label = name || guestUser;
  return (
    <View
      role={onPress ? undefined : 'img'}
      aria-label={onPress ? undefined : label}
      style={[disc, props.placeholderStyle, props.containerStyle]}
    >
      {picture === failed && (
        <Text
          aria-hidden
          numberOfLines={1}
          style={{
            fontFamily: FONTS.fontBold,
            fontSize: Math.min(fontSize ?? getFontSize(isTablet() ? 18 : 14), diameter * 0.45),
            color: letters,
          }}
        >
          {initialsOf(name)}
        </Text>
      )}
      {picture !== undefined && (
        <Image
          source={picture}
          recyclingKey={signed ?? null}
          cachePolicy="disk"
          contentFit="cover"
          accessibilityLabel=""
          onError={() => setFailed(picture)}
          style={[StyleSheet.absoluteFill, props.avatarStyle]}
        />
      )}
      {/* Over the disc, so that the button is called by the name and not by the initials. */}
      {onPress && (
        <Pressable
          role="button"
          aria-label={label}
          onPress={press}
          style={({ pressed }) => [StyleSheet.absoluteFill, circle, pressed && styles.pressed]}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ pressed: { backgroundColor: 'rgba(0, 0, 0, 0.25)' } });
