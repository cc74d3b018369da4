import { Text, View } from 'react-native';

import { ItemCapsule } from '../../components/forms/ItemCapsule.tsx';
import type { Group } from '../../graphql/records.ts';
import { useStrings } from '../../i18n/index.ts';
import { useStyle } from '../../theme/index.ts';
import { ChildForm } from './childFormStyles.ts';

interface Props {
  groups: readonly Group[];
  chosen: readonly string[];
  onChange: (chosen: readonly string[]) => void;
}

/** The sub-groups that somebody belongs to. */
export function GroupChoice({ groups, chosen, onChange }: Props) {
  const { teamGroupPlaceholder } = useStrings();
  const styles = useStyle(ChildForm);
  if (!groups.length) return null;
  const toggle = (id: string) =>
    onChange(chosen.includes(id) ? chosen.filter((other) => other !== id) : [...chosen, id]);
  return (
    <View role="group" aria-label={teamGroupPlaceholder}>
      <Text style={styles.caption}>{teamGroupPlaceholder}</Text>
      <View style={styles.groups}>
        {groups.map(({ id, groupName }) => (
          <ItemCapsule key={id} title={groupName ?? ''} isSelected={chosen.includes(id)} onPress={() => toggle(id)} />
        ))}
      </View>
    </View>
  );
}
