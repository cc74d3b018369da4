import { ScrollView, Text } from 'react-native';

import { Touch } from '../../components/buttons/Touch.tsx';
import { useStrings } from '../../i18n/index.ts';
import { useStyle } from '../../theme/index.ts';
import { TeamHome } from './teamStyles.ts';

interface Props {
  /** The sub-groups to choose from. */
  groups: readonly { id: string; groupName: string | null }[];
  /** The ids of the chosen ones; without any, all are shown. */
  currentSelection: readonly string[];
  setCurrentSelection: (selection: readonly string[]) => void;
}

/** Narrows a list of the team to some of its sub-groups. */
export function TeamsButtons({ groups, currentSelection, setCurrentSelection }: Props) {
  const { allSubgroups } = useStrings();
  const styles = useStyle(TeamHome);
  const toggle = (id: string) =>
    setCurrentSelection(
      currentSelection.includes(id) ? currentSelection.filter((other) => other !== id) : [...currentSelection, id],
    );
  const capsule = (key: string, label: string | null, chosen: boolean, onPress: () => void) => (
    <Touch
      key={key}
      role="checkbox"
      aria-checked={chosen}
      onPress={onPress}
      style={[styles.capsule, chosen && styles.chosenCapsule]}
    >
      <Text numberOfLines={1} style={[styles.capsuleText, chosen && styles.chosenCapsuleText]}>
        {label}
      </Text>
    </Touch>
  );
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.filter}
      contentContainerStyle={styles.capsules}
    >
      {capsule('', allSubgroups, !currentSelection.length, () => setCurrentSelection([]))}
      {groups.map(({ id, groupName }) => capsule(id, groupName, currentSelection.includes(id), () => toggle(id)))}
    </ScrollView>
  );
}
