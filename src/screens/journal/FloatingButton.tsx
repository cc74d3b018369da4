import { Image } from 'expo-image';

import { Touch } from '../../components/buttons/Touch.tsx';
import { useStrings } from '../../i18n/index.ts';
import { useStyle } from '../../theme/index.ts';
import { IMAGES } from '../../theme/images.ts';
import { StoryDetail } from '../../theme/sheets/StoryDetail.ts';

/** The round button for a new moment, which stays over the others while they scroll. */
export function FloatingButton({ onPress }: { onPress: () => unknown }) {
  const styles = useStyle(StoryDetail);
  const { addMoment } = useStrings();
  return (
    <Touch testID="addMoment" aria-label={addMoment} onPress={onPress} style={styles.add}>
      <Image source={IMAGES.AddMomentPlus} accessibilityLabel="" style={{ width: 27, height: 27 }} />
    </Touch>
  );
}
