import { useStrings } from '../../i18n/index.ts';
import { Capsules } from './Capsules.tsx';

interface Props {
  /** The sub-groups to choose from. */
  groups: readonly { id: string; groupName: string | null }[];
  /** The ids of the chosen ones; without any, all are shown. */
  currentSelection: readonly string[];
  setCurrentSelection: (selection: readonly string[]) => void;
}

/** Narrows a list of the team to some of its sub-groups. */
export function TeamsButtons({ groups, currentSelection, setCurrentSelection }: Props) {
  const { allSubgroups, ManageGroup } = useStrings();
  const toggle = (id: string) =>
    setCurrentSelection(
      currentSelection.includes(id) ? currentSelection.filter((other) => other !== id) : [...currentSelection, id],
    );
  return (
    <Capsules
      label={ManageGroup}
      capsules={[
        {
          id: '',
          title: allSubgroups,
          isChosen: !currentSelection.length,
          onPress: () => setCurrentSelection([]),
        },
        ...groups.map(({ id, groupName }) => ({
          id,
          title: groupName ?? '',
          isChosen: currentSelection.includes(id),
          onPress: () => toggle(id),
        })),
      ]}
    />
  );
}
