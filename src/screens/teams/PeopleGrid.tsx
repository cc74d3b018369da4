import type { ReactElement } from 'react';

import { useWhole, type Listed } from '../../api/read.ts';
import { useTeamGroups } from '../../api/teamParts.ts';
import type { MyTeam } from '../../api/teams.ts';
import type { Empty } from '../../components/lists/Instead.tsx';
import { PagedList } from '../../components/lists/PagedList.tsx';
import type { Group } from '../../graphql/records.ts';
import { SPACE, useSizes, useStyle } from '../../theme/index.ts';
import { ActionCard, type Action } from './ActionCard.tsx';
import { TeamsButtons } from './TeamsButtons.tsx';
import { TeamHome } from './teamStyles.ts';
import { useChosenGroups } from './useChosenGroups.ts';

interface Props<Person> {
  team: MyTeam;
  list: Listed<Person>;
  /** What one can add; it takes the first place. */
  actions: readonly Action[];
  /** The memberships of somebody in sub-groups. */
  groupsOf: (person: Person) => readonly { groupId: string }[];
  /** Draws somebody, with those of their sub-groups that the person who looks sees. */
  card: (person: Person, groups: readonly Group[]) => ReactElement;
  header: ReactElement;
  empty: Empty;
}

/** The people of a team as cards, which can be narrowed to some sub-groups. */
export function PeopleGrid<Person extends { id: string }>(props: Props<Person>) {
  const { team, list, actions, groupsOf, card, header, empty } = props;
  const styles = useStyle(TeamHome);
  const columns = useSizes().getColumnCount();
  const { peopled: groups } = useTeamGroups(team);
  const [selection, setSelection] = useChosenGroups(groups);
  // Who is in a sub-group shows only once all are known.
  useWhole(selection.length ? list : { items: list.items });
  const idsOf = (person: Person) => groupsOf(person).map(({ groupId }) => groupId);
  const shown = list.items.filter((one) => !selection.length || idsOf(one).some((id) => selection.includes(id)));
  const cells: (Person | readonly Action[])[] = actions.length ? [actions, ...shown] : shown;
  return (
    <PagedList
      list={{ ...list, items: list.loading ? [] : cells }}
      keyOf={(cell) => ('id' in cell ? cell.id : 'ACTION')}
      renderItem={(cell) =>
        'id' in cell ? (
          card(
            cell,
            groups.filter(({ id }) => idsOf(cell).includes(id)),
          )
        ) : (
          <ActionCard actions={cell} />
        )
      }
      columns={columns}
      gap={SPACE.m}
      empty={empty}
      header={
        <>
          {header}
          {groups.length > 0 && (
            <TeamsButtons groups={groups} currentSelection={selection} setCurrentSelection={setSelection} />
          )}
        </>
      }
      contentStyle={styles.people}
    />
  );
}
