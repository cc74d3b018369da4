import type { ReactElement } from 'react';
import { Text, View } from 'react-native';

import { useCircleKnown } from '../../api/figures.ts';
import type { Friend } from '../../api/friends.ts';
import type { Listed } from '../../api/read.ts';
import { AvatarComponent } from '../../components/avatar/AvatarComponent.tsx';
import { Touch } from '../../components/buttons/Touch.tsx';
import { Checkbox } from '../../components/forms/Checkbox.tsx';
import { PagedList } from '../../components/lists/PagedList.tsx';
import { useStrings } from '../../i18n/index.ts';
import { useStyle } from '../../theme/index.ts';
import { ChatScreen } from './chatStyles.ts';

interface Props {
  people: Pick<Listed<Friend>, 'items' | 'loading' | 'failed' | 'again'>;
  /** They were searched for, and may be strangers. */
  found?: boolean;
  chosen: readonly string[];
  setChosen: (chosen: readonly string[]) => void;
  header: ReactElement;
}

/** People with a box each, to be let into a group. */
export function PeopleToChoose({ people, found = false, chosen, setChosen, header }: Props) {
  const styles = useStyle(ChatScreen);
  const { noMemberSelected, nothingFound, frequentlyContacted } = useStrings();
  // Nobody is offered whom the server would refuse.
  const known = useCircleKnown();
  const toggle = (id: string) =>
    setChosen(chosen.includes(id) ? chosen.filter((other) => other !== id) : [...chosen, id]);
  return (
    <PagedList
      list={known ? people : { ...people, items: [], loading: true }}
      ghost="person"
      rowHeight={() => 66}
      header={
        <>
          {header}
          {known && people.items.length > 0 && !found && <Text style={styles.label}>{frequentlyContacted}</Text>}
        </>
      }
      renderItem={({ id, fullName, profilePic }) => (
        <View style={styles.item}>
          <Touch role="none" tabIndex={-1} onPress={() => toggle(id)} style={styles.person}>
            <View aria-hidden>
              <AvatarComponent name={fullName} signed={profilePic} size={45} />
            </View>
            <Text aria-hidden numberOfLines={1} style={[styles.textTitle, styles.beside]}>
              {fullName}
            </Text>
          </Touch>
          <Checkbox label={fullName ?? ''} value={chosen.includes(id)} onPress={() => toggle(id)} />
        </View>
      )}
      empty={{ picture: 'no_profiles', message: found ? nothingFound : noMemberSelected }}
    />
  );
}
