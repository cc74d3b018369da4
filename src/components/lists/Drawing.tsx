import { Image } from 'expo-image';

import { IMAGES, type ImageName } from '../../theme/images.ts';

const whole = { width: '100%', height: '100%' } as const;

/** A drawing by its name, filling its place. */
export default function Drawing({ name }: { name: ImageName }) {
  return <Image source={IMAGES[name]} accessibilityLabel="" contentFit="contain" style={whole} />;
}
