import { Text, View } from 'react-native';

import { useBlock } from '../../api/blocks.ts';
import { AvatarComponent } from '../../components/avatar/AvatarComponent.tsx';
import { IconButton } from '../../components/buttons/IconButton.tsx';
import { Touch } from '../../components/buttons/Touch.tsx';
import { BackButton } from '../../components/header/BackButton.tsx';
import { offerToBlock } from '../../components/people/offerToBlock.ts';
import { fillText, useStrings } from '../../i18n/index.ts';
import { isOfTwo, type Conversation } from '../../lib/conversations.ts';
import { getFirstName } from '../../lib/text.ts';
import { showFailure } from '../../messages/showFailure.ts';
import { goTo } from '../../navigation/navigation.ts';
import { useMain } from '../../state/main.ts';
import { IMAGES } from '../../theme/images.ts';
import { useStyle, useTheme } from '../../theme/index.ts';
import { ChatMsgs } from './chatStyles.ts';
import type { Title } from './titles.ts';
import { useMembers } from './useMembers.ts';

/** Who talks here, and what can be done about it. */
export function ConversationHeader({ conversation, title }: { conversation: Conversation; title: Title }) {
  const styles = useStyle(ChatMsgs);
  const { name, picture, source, other } = title;
  const { id } = conversation;
  const ofTwo = isOfTwo(conversation);
  const face = (
    <>
      <View aria-hidden>
        <AvatarComponent name={name} signed={picture} source={source} size={35} />
      </View>
      <View style={styles.names}>
        <Text role="heading" aria-level={1} numberOfLines={1} style={styles.headerTitle}>
          {name}
        </Text>
        {!ofTwo && <Names channelId={id} />}
      </View>
    </>
  );
  return (
    <View style={styles.head}>
      <BackButton />
      {ofTwo ? (
        <View style={styles.info}>{face}</View>
      ) : (
        <Touch role="link" onPress={() => goTo('GroupInfo', { groupArn: id })} style={styles.info}>
          {face}
        </Touch>
      )}
      {other ? <BlockMenu other={other} name={name} /> : <AddButton conversation={conversation} />}
    </View>
  );
}

function Names({ channelId }: { channelId: string }) {
  const styles = useStyle(ChatMsgs);
  const { chatYou } = useStrings();
  const me = useMain(({ awsUser }) => awsUser?.id);
  const names = useMembers(channelId)
    .items.filter(({ state }) => state === 'in')
    .map(({ userId, narevoUser }) => (userId === me ? chatYou : getFirstName(narevoUser?.fullName)))
    .filter(Boolean)
    .sort((a, b) => a.localeCompare(b));
  return (
    <Text numberOfLines={1} style={styles.members}>
      {names.join(', ')}
    </Text>
  );
}

/** Whoever made a group lets people in. Those of a journal come with their share of it, those of a team with the team. */
function AddButton({ conversation: { id, createdByUserId, storybookId, teamId } }: { conversation: Conversation }) {
  const { addMembers } = useStrings();
  const { text } = useTheme();
  const mine = useMain(({ awsUser }) => awsUser?.id) === createdByUserId;
  if (!mine || storybookId || teamId) return null;
  return (
    <IconButton
      icon={IMAGES.chatAddMember_dark}
      tintColor={text}
      label={addMembers}
      onPress={() => goTo('AddMembers', { groupArn: id })}
    />
  );
}

function BlockMenu({ other, name }: { other: string; name: string }) {
  const texts = useStrings();
  const { text } = useTheme();
  const { blocked, toggle } = useBlock(other);
  const menu = async () => {
    const question = fillText(texts.blockUserModalBody, { _: getFirstName(name) });
    if (!(await offerToBlock(name, question, blocked))) return;
    const answer = await toggle();
    if (!answer.success) showFailure(answer.error);
  };
  return <IconButton icon={IMAGES.chat_more_dark} tintColor={text} label={texts.moreOptions} onPress={menu} />;
}
