import { Image } from 'expo-image';
import { StyleSheet } from 'react-native';

import { useRightToLeft } from '../../i18n/index.ts';
import { IMAGES } from '../../theme/images.ts';

/** The night sky of a card of stars. It is brightest where no words begin. */
export function CardGround() {
  const turned = useRightToLeft();
  return (
    <Image
      source={IMAGES.ebookGradientCard}
      accessibilityLabel=""
      contentFit="cover"
      style={[StyleSheet.absoluteFill, { transform: [{ scaleX: turned ? -1 : 1 }] }]}
    />
  );
}
