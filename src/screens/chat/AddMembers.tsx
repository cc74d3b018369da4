import { useState } from 'react';
import { View } from 'react-native';

import { useHidden } from '../../api/blocks.ts';
import { createGroupMemeberships } from '../../api/chatWrites.ts';
import { useFriends } from '../../api/friends.ts';
import { usePeopleNamed } from '../../api/people.ts';
import { refreshLists } from '../../cloud/refresh.ts';
import { useWorking } from '../../components/buttons/useWorking.ts';
import { goBack } from '../../components/header/BackButton.tsx';
import { TextButton } from '../../components/header/TextButton.tsx';
import { Loader } from '../../components/loaders/Loader.tsx';
import { Screen } from '../../components/screen/Screen.tsx';
import { useStrings } from '../../i18n/index.ts';
import { showToast } from '../../messages/toast.ts';
import { fromHere, useParams } from '../../navigation/navigation.ts';
import { useStyle } from '../../theme/index.ts';
import { ChatScreen } from './chatStyles.ts';
import { PeopleToChoose } from './PeopleToChoose.tsx';
import { SearchField } from './SearchField.tsx';
import { useMembers } from './useMembers.ts';

/** Lets further people into a group: friends, or whoever is found by name. */
export default function AddMembers() {
  const { groupArn } = useParams('AddMembers');
  const texts = useStrings();
  const styles = useStyle(ChatScreen);
  const isHidden = useHidden();
  const [search, setSearch] = useState('');
  const [chosen, setChosen] = useState<readonly string[]>([]);
  const { friends, ...read } = useFriends();
  const found = usePeopleNamed(search);
  const members = useMembers(groupArn);
  const inside = new Set(members.items.map(({ userId }) => userId));
  const searches = search.trim() !== '';
  const people = searches ? found : { ...read, items: friends };

  const [adding, add] = useWorking(async () => {
    const lead = fromHere();
    const missing = await createGroupMemeberships(groupArn, chosen);
    refreshLists();
    if (missing) showToast({ type: 'error', text2: texts.notAllAdded });
    lead(goBack);
  });

  return (
    <Screen
      title={texts.addMembers}
      end={adding ? <Loader size="small" /> : <TextButton title={texts.add} disabled={!chosen.length} onPress={add} />}
    >
      <PeopleToChoose
        people={{
          ...people,
          loading: people.loading || members.loading,
          items: people.items.filter(({ id }) => !inside.has(id) && !isHidden(id)),
        }}
        found={searches}
        chosen={chosen}
        setChosen={setChosen}
        header={
          <View style={styles.search}>
            <SearchField label={texts.searchBy} text={search} onChange={setSearch} />
          </View>
        }
      />
    </Screen>
  );
}
