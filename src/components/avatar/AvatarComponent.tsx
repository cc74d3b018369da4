import { Image, type ImageStyle } from 'expo-image';
import { useEffect, useState } from 'react';
import { Pressable, StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';

import { getMediaUrlFromStorage } from '../../api/media.ts';
import { isTablet } from '../../device/kind';
import type { Picture } from '../../device/picture.ts';
import { useStrings } from '../../i18n/index.ts';
import { COLORS, FONTS, useSizes, useTheme } from '../../theme/index.ts';
import { initialsOf, tintOf } from './initials.ts';

const SIZES = { small: 34, medium: 50, large: 75 };

interface Props {
  name?: string | null | undefined;
  /** The stored picture's name or path; its small copy is shown. */
  signed?: string | null | undefined;
  /** A picture's address, shown until the stored one is there; with `placeholderAsset` one of the app's own pictures. */
  source?: Picture | string | null | undefined;
  placeholderAsset?: boolean;
  size?: number | keyof typeof SIZES;
  fontSize?: number;
  onPress?: () => void;
  containerStyle?: StyleProp<ViewStyle>;
  placeholderStyle?: StyleProp<ViewStyle>;
  avatarStyle?: StyleProp<ImageStyle>;
}

/** The address of a stored picture, once it is known. Rows of lists are used again, so it remembers for which. */
function useSmallCopy(signed: string | null | undefined): string | undefined {
  const [found, setFound] = useState<{ signed: string; url: string | undefined }>();
  useEffect(() => {
    if (!signed) return;
    let wanted = true;
    void getMediaUrlFromStorage(signed, undefined, 'resizedImages/small/').then((url) => {
      if (wanted) setFound({ signed, url: url ?? undefined });
    });
    return () => {
      wanted = false;
    };
  }, [signed]);
  return found?.signed === signed ? found?.url : undefined;
}

/** A person or a team in a circle: the picture, or the initials where there is none. */
export function AvatarComponent(props: Props) {
  const { name, signed, source, placeholderAsset, size = 'small', fontSize, onPress } = props;
  const { guestUser } = useStrings();
  const { darkMode } = useTheme();
  const { getFontSize } = useSizes();
  const copy = useSmallCopy(signed);
  const picture = copy ?? (source || undefined);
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
  const label = name || guestUser;
  return (
    <View
      role={onPress ? undefined : 'img'}
      aria-label={onPress ? undefined : label}
      style={[disc, props.placeholderStyle, props.containerStyle]}
    >
      {!(placeholderAsset && picture) && (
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
          style={[StyleSheet.absoluteFill, props.avatarStyle]}
        />
      )}
      {/* Over the disc, so that the button is called by the name and not by the initials. */}
      {onPress && (
        <Pressable
          role="button"
          aria-label={label}
          onPress={onPress}
          style={({ pressed }) => [StyleSheet.absoluteFill, circle, pressed && styles.pressed]}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ pressed: { backgroundColor: 'rgba(0, 0, 0, 0.25)' } });
