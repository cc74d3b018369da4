import { ScrollView, Text } from 'react-native';

import { Touch } from '../../components/buttons/Touch.tsx';
import { useStyle } from '../../theme/index.ts';
import { TeamHome } from './teamStyles.ts';

interface Capsule {
  id: string;
  title: string;
  isChosen: boolean;
  onPress: () => void;
}

interface Props {
  /** What one chooses among. */
  label: string;
  capsules: readonly Capsule[];
  /** Each takes the place of the one before. */
  single?: boolean;
}

/** A row of capsules above a list, by which one chooses what it shows. */
export function Capsules({ label, capsules, single = false }: Props) {
  const styles = useStyle(TeamHome);
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      role={single ? 'radiogroup' : 'group'}
      aria-label={label}
      style={styles.filter}
      contentContainerStyle={styles.capsules}
    >
      {capsules.map(({ id, title, isChosen, onPress }) => (
        <Touch
          key={id}
          role={single ? 'radio' : 'checkbox'}
          aria-checked={isChosen}
          onPress={onPress}
          style={[styles.capsule, isChosen && styles.chosenCapsule]}
        >
          <Text numberOfLines={1} style={[styles.capsuleText, isChosen && styles.chosenCapsuleText]}>
            {title}
          </Text>
        </Touch>
      ))}
    </ScrollView>
  );
}
