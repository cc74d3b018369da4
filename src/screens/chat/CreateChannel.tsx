import { useState } from 'react';
import { View } from 'react-native';

import { useHidden } from '../../api/blocks.ts';
import { createGroupWithMemebers } from '../../api/chatWrites.ts';
import { useFriends } from '../../api/friends.ts';
import { storeFileInS3 } from '../../api/media.ts';
import { useWorking } from '../../components/buttons/useWorking.ts';
import type { PickedMedia } from '../../components/capture/pick.ts';
import { NarevoTextField } from '../../components/forms/NarevoTextField.tsx';
import { TextButton } from '../../components/header/TextButton.tsx';
import { Loader } from '../../components/loaders/Loader.tsx';
import { Screen } from '../../components/screen/Screen.tsx';
import { randomId } from '../../device/ids.ts';
import { useStrings } from '../../i18n/index.ts';
import { showFailure } from '../../messages/showFailure.ts';
import { showToast } from '../../messages/toast.ts';
import { fromHere, replaceWith } from '../../navigation/navigation.ts';
import { useMain } from '../../state/main.ts';
import { useStyle } from '../../theme/index.ts';
import { ChatScreen } from './chatStyles.ts';
import { GroupPicture } from './GroupPicture.tsx';
import { PeopleToChoose } from './PeopleToChoose.tsx';

/** A new group: what it is called, its picture, and its first people. */
export default function CreateChannel() {
  const texts = useStrings();
  const styles = useStyle(ChatScreen);
  const isHidden = useHidden();
  const me = useMain(({ awsUser }) => awsUser?.fullName) ?? '';
  const { friends, ...read } = useFriends();
  const [id] = useState(randomId);
  const [name, setName] = useState('');
  const [missing, setMissing] = useState(false);
  const [picked, setPicked] = useState<PickedMedia>();
  const [chosen, setChosen] = useState<readonly string[]>([]);

  const [making, make] = useWorking(async () => {
    const lead = fromHere();
    try {
      const profilePic = picked ? await storeFileInS3(picked.path, picked.objectName) : null;
      const made = await createGroupWithMemebers({ id, name: name.trim(), profilePic }, chosen);
      if (!made.success) return showFailure(made.error);
      if (made.data.missing) showToast({ type: 'error', text2: texts.notAllAdded });
      lead(() => replaceWith('ChatMsgsWrapper', { groupArn: made.data.id }));
    } catch (error) {
      showFailure(error);
    }
  });
  const create = () => (name.trim() ? make() : setMissing(true));

  return (
    <Screen
      title={texts.newGroup}
      end={making ? <Loader size="small" /> : <TextButton title={texts.create} onPress={create} />}
    >
      <PeopleToChoose
        people={{ ...read, items: friends.filter(({ id }) => !isHidden(id)) }}
        chosen={chosen}
        setChosen={setChosen}
        header={
          <View style={styles.groupHead}>
            <GroupPicture name={name || me} picked={picked} onPick={setPicked} />
            <NarevoTextField
              label={texts.groupTitle}
              value={name}
              maxLength={200}
              onChange={(text) => {
                setName(text);
                if (text.trim()) setMissing(false);
              }}
              error={missing ? texts.requiredField : null}
            />
          </View>
        }
      />
    </Screen>
  );
}
