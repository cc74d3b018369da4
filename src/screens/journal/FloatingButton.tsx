import { Image } from 'expo-image';

import { Touch } from '../../components/buttons/Touch.tsx';
import { useStyle } from '../../theme/index.ts';
import { IMAGES, type ImageName } from '../../theme/images.ts';
import { StoryDetail } from '../../theme/sheets/StoryDetail.ts';

interface Props {
  icon: ImageName;
  label: string;
  onPress: () => unknown;
  testID?: string;
  /** There is another one below it. */
  above?: boolean;
}

/** A round button that stays over the moments while they scroll. */
export function FloatingButton({ icon, label, onPress, testID, above = false }: Props) {
  const styles = useStyle(StoryDetail);
  return (
    <Touch testID={testID} aria-label={label} onPress={onPress} style={[styles.add, above && styles.above]}>
      <Image source={IMAGES[icon]} accessibilityLabel="" style={{ width: 27, height: 27 }} />
    </Touch>
  );
}
