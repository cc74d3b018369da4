/*
 * Translates between the ids that the forms keep and the options that the choice field works with,
 * in both directions.
 */
import { ChoiceField } from '../../components/forms/ChoiceField.tsx';
import type { Group } from '../../graphql/records.ts';
import { useStrings } from '../../i18n/index.ts';

interface Props {
  groups: readonly Group[];
  chosen: readonly string[];
  onChange: (chosen: readonly string[]) => void;
}

/** The sub-groups that somebody belongs to. */
export function GroupChoice({ groups, chosen, onChange }: Props) {
  const { teamGroupPlaceholder } = useStrings();
  // Without sub-groups there is nothing to choose, so the field is left out altogether.
  if (!groups.length) return null;
  // A group without a name gets an empty title but can still be chosen.
  const options = groups.map(({ id, groupName }) => ({ id, title: groupName ?? '' }));
  return (
    <ChoiceField
      label={teamGroupPlaceholder}
      options={options}
      chosen={options.filter(({ id }) => chosen.includes(id))}
      onChange={(next) => onChange(next.map(({ id }) => id))}
    />
  );
}
