import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';

import { useConversation, useConversations } from '../../api/chat.ts';
import { joinAgain, openChannel } from '../../api/chatWrites.ts';
import MainButton from '../../components/buttons/MainButton.tsx';
import { Instead } from '../../components/lists/Instead.tsx';
import { Screen } from '../../components/screen/Screen.tsx';
import { useStrings } from '../../i18n/index.ts';
import { showFailure } from '../../messages/showFailure.ts';
import { useParams } from '../../navigation/navigation.ts';
import { ChatContext } from '../../state/chat.ts';
import { useStore } from '../../state/store.ts';
import { ChatMsgs } from './ChatMsgs.tsx';

/**
 * Finds the conversation that its parameters name: by its id, or the one with somebody or of a journal, which begins with
 * the first who opens it.
 */
export default function Wrapper() {
  const { groupArn, user, narevoUser, story } = useParams('ChatMsgsWrapper');
  const texts = useStrings();
  const navigation = useNavigation();
  const conversation = useConversation(groupArn);
  const { loading, failed, again } = useConversations();
  const hasLeft = useStore(ChatContext, ({ left }) => groupArn !== undefined && left.includes(groupArn));
  const [refused, setRefused] = useState(false);
  const [turn, setTurn] = useState(0);
  const storyId = story?.id;

  useEffect(() => {
    if (groupArn) return undefined;
    let here = true;
    void openChannel({ user, story }).then((opened) => {
      if (!here) return;
      // From now on it goes by its id: an answer that comes later changes nothing any more.
      if (opened.success) navigation.setParams({ groupArn: opened.data });
      else setRefused(true);
    });
    return () => void (here = false);
    // eslint-disable-next-line react-hooks/exhaustive-deps -- a journal is the same one by its id
  }, [groupArn, user, storyId, turn, navigation]);

  if (conversation) return <ChatMsgs key={conversation.id} conversation={conversation} />;
  const retry = () => {
    setRefused(false);
    if (groupArn) again();
    else setTurn(turn + 1);
  };
  const comeBack = async () => {
    const back = await joinAgain(groupArn!);
    if (!back.success) showFailure(back.error);
  };
  return (
    <Screen title={narevoUser?.fullName ?? story?.name ?? texts.chat}>
      <Instead
        read={{ loading: groupArn ? loading : !refused, failed: groupArn ? failed : refused, again: retry }}
        empty={{
          picture: 'restrictedLock',
          message: texts.chatClosed,
          action: hasLeft && <MainButton title={texts.chatJoinAgain} onPress={comeBack} />,
        }}
      />
    </Screen>
  );
}
