import { Image } from 'expo-image';

import { Touch } from '../../components/buttons/Touch.tsx';
import { Moving } from '../../components/sheets/Moving';
import { useStrings } from '../../i18n/index.ts';
import { IMAGES } from '../../theme/images.ts';
import { useStyle } from '../../theme/index.ts';
import { StoryDetail } from '../../theme/sheets/StoryDetail.ts';

interface Props {
  /** Other ways to add a moment are in view. */
  aside: boolean;
  onPress: () => unknown;
}

/** The round button for a new moment, beside the others. */
export function FloatingButton({ aside, onPress }: Props) {
  const styles = useStyle(StoryDetail);
  const { addMoment } = useStrings();
  return (
    <Moving
      from={{}}
      to={aside ? { down: 40, opacity: 0 } : {}}
      time={200}
      style={[styles.addPlace, { pointerEvents: aside ? 'none' : 'auto' }]}
    >
      <Touch testID="addMoment" aria-label={addMoment} onPress={onPress} style={styles.add}>
        <Image source={IMAGES.AddMomentPlus} accessibilityLabel="" style={{ width: 27, height: 27 }} />
      </Touch>
    </Moving>
  );
}
