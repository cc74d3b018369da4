import { useIsFocused } from '@react-navigation/native';
import { Image } from 'expo-image';
import { useEffect, useRef, useState } from 'react';
import { Text, View } from 'react-native';

import { useBlock, useHidden } from '../../api/blocks.ts';
import { markSeen, redactChannelMessage } from '../../api/chatWrites.ts';
import { PagedList } from '../../components/lists/PagedList.tsx';
import { Screen } from '../../components/screen/Screen.tsx';
import { followPresence } from '../../device/presence';
import type { PresenceAutoStatus } from '../../device/presence.ts';
import { useStrings } from '../../i18n/index.ts';
import { isOfTwo, type Conversation } from '../../lib/conversations.ts';
import { lineMaker, quoteOf, type Line } from '../../lib/messages.ts';
import { chooseAction } from '../../messages/questions.ts';
import { useMain } from '../../state/main.ts';
import { IMAGES } from '../../theme/images.ts';
import { useStyle, useTheme } from '../../theme/index.ts';
import { useFrame } from '../../theme/sizes.ts';
import { ChatMsgs as looks } from './chatStyles.ts';
import { ConversationHeader } from './ConversationHeader.tsx';
import { MessageRow } from './MessageRow.tsx';
import { useTitles } from './titles.ts';
import { useMessages, type ChatMessageItem } from './useMessages.ts';
import { useComposer, WriteMessage, type Field } from './WriteMessage.tsx';

const keyOf = ({ message }: Line<ChatMessageItem>) => message.id;

/** An open conversation: its messages, the newest at the bottom, and the field for the next one. */
export function ChatMsgs({ conversation }: { conversation: Conversation }) {
  const texts = useStrings();
  const styles = useStyle(looks);
  const me = useMain(({ awsUser }) => awsUser?.id) ?? '';
  const ofTwo = isOfTwo(conversation);
  const { items, ...read } = useMessages(conversation.id);
  const [linesOf] = useState(() => lineMaker<ChatMessageItem>());
  const composer = useComposer(conversation.id);
  const field = useRef<Field>(null);
  /** What comes into view: a message that was quoted, or what the person has just said, wherever they were reading. */
  const [shown, show] = useState<{ id: string; quoted: boolean }>();
  const title = useTitles()(conversation);

  const focused = useIsFocused();
  const [presence, setPresence] = useState<PresenceAutoStatus>('Idle');
  useEffect(() => followPresence(setPresence), []);
  useEffect(() => {
    // Whoever has left it open hears of a new message on their phone.
    if (focused && presence === 'Online') markSeen(conversation);
  }, [focused, presence, conversation]);

  const answer = (message: ChatMessageItem) => {
    composer.change({
      reply: {
        msgId: message.id,
        sender: message.sender?.fullName ?? texts.formerMember,
        msg: quoteOf(message) || texts.mediaReply,
      },
    });
    field.current?.focus();
  };
  const menu = async (message: ChatMessageItem) => {
    const chosen = await chooseAction<'reply' | 'delete'>({
      title: texts.selectFrom,
      actions: [
        { text: texts.replyTo, value: 'reply' },
        { text: texts.delete, value: 'delete', style: 'destructive' },
      ],
    });
    if (chosen === 'reply') answer(message);
    if (chosen === 'delete') await redactChannelMessage(message.id);
  };
  const showQuoted = (id: string) => {
    // The same one can be looked up again.
    show(undefined);
    requestAnimationFrame(() => show({ id, quoted: true }));
  };

  return (
    <Screen header={<ConversationHeader conversation={conversation} title={title} />}>
      <View style={styles.ground}>
        <Ground />
        <PagedList
          upwards
          list={{ ...read, items: linesOf(items, me, ofTwo) }}
          keyOf={keyOf}
          firstRows={15}
          ghost="message"
          shown={shown?.id}
          renderItem={(line) => (
            <MessageRow
              line={line}
              ofTwo={ofTwo}
              found={shown?.quoted === true && line.message.id === shown.id}
              onReply={answer}
              onMenu={menu}
              onQuote={showQuoted}
            />
          )}
          empty={{ picture: 'no_profiles', message: texts.nobodyWrites }}
          contentStyle={styles.list}
        />
      </View>
      <Foot other={title.other} name={title.name}>
        <WriteMessage
          channelId={conversation.id}
          composer={composer}
          field={field}
          onSend={(id) => show({ id, quoted: false })}
        />
      </Foot>
    </Screen>
  );
}

/** How large a piece of the background is, and how far from one to the next: rows follow each other evenly then. */
const side = 560;
const step = { across: 545, down: 515 };

/** Little drawings behind the messages. */
function Ground() {
  const styles = useStyle(looks);
  const { darkMode } = useTheme();
  const { width, height } = useFrame();
  const across = Math.ceil(width / step.across);
  return Array.from({ length: across * Math.ceil(height / step.down) }, (_, at) => (
    <Image
      key={at}
      source={darkMode ? IMAGES.darkChatBg : IMAGES.lightChatBg}
      accessibilityLabel=""
      style={[
        styles.tile,
        { width: side, height: side, start: (at % across) * step.across, top: Math.floor(at / across) * step.down },
      ]}
    />
  ));
}

interface FootProps {
  other: string | null | undefined;
  name: string;
  children: React.ReactNode;
}

/** Two people of whom one has blocked the other can still read what they wrote, and write nothing more. */
function Foot({ other, name, children }: FootProps) {
  const styles = useStyle(looks);
  const texts = useStrings();
  const { blocked } = useBlock(other ?? '');
  const strangers = useHidden()(other ?? '');
  if (!other || !(blocked || strangers)) return children;
  return (
    <View role="status" style={styles.blockCard}>
      <Text style={styles.blockContent}>{`${blocked ? texts.blockedNote : texts.blockedByOther} ${name}`}</Text>
    </View>
  );
}
