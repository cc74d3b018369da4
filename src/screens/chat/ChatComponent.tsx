import { useNavigation } from '@react-navigation/native';
import { Image } from 'expo-image';
import usersRound from 'lucide-static/dist/esm/icons/users-round.mjs';
import chevronRight from 'lucide-static/dist/esm/icons/chevron-right.mjs';
import { useEffect, useState } from 'react';
import { Text, View } from 'react-native';

import { useConversations } from '../../api/chat.ts';
import { timeAgo } from '../../api/dates.ts';
import { useFriends, type Friend } from '../../api/friends.ts';
import { useTimeText } from '../../api/timeText.ts';
import { AvatarComponent } from '../../components/avatar/AvatarComponent.tsx';
import { Touch } from '../../components/buttons/Touch.tsx';
import { Bell } from '../../components/header/HomeRow.tsx';
import { TextButton } from '../../components/header/TextButton.tsx';
import { PagedList } from '../../components/lists/PagedList.tsx';
import { Skeleton } from '../../components/loaders/Skeleton.tsx';
import { Screen } from '../../components/screen/Screen.tsx';
import { groupChatVideo } from '../../device/config.ts';
import { getLanguage, useRightToLeft, useStrings } from '../../i18n/index.ts';
import { isUnread } from '../../lib/conversations.ts';
import { goTo, useParams } from '../../navigation/navigation.ts';
import { preloadScreen } from '../../navigation/screens.tsx';
import { useStyle, useTheme } from '../../theme/index.ts';
import { icon } from '../../theme/pictures/icon.ts';
import { ChatScreen } from './chatStyles.ts';
import { SearchField } from './SearchField.tsx';
import { useTitles, type Title } from './titles.ts';

interface Row extends Title {
  id: string;
  time?: string | null;
  unread?: boolean;
  open: () => void;
}

/** The conversations of the person, those with news first; while they search, also people whom they could write to. */
export default function ChatComponent() {
  const texts = useStrings();
  const navigation = useNavigation();
  const { groupArn } = useParams('ChatNavigator');
  const [search, setSearch] = useState('');
  const { items, ...read } = useConversations();
  const titleOf = useTitles();
  const { friends } = useFriends(search !== '');

  // A conversation that a message has named opens once, however often somebody comes back here.
  useEffect(() => {
    if (!groupArn) return;
    navigation.setParams({ groupArn: undefined, fromNotification: undefined });
    goTo('ChatMsgsWrapper', { groupArn });
  }, [groupArn, navigation]);

  const writeTo = (friend: Friend) => {
    setSearch('');
    goTo('ChatMsgsWrapper', { user: friend.id, narevoUser: friend });
  };
  // Whoever sees the list opens one of them next.
  useEffect(() => void preloadScreen('ChatMsgsWrapper'), []);

  const conversations = items.map((one): Row => ({
    id: one.id,
    ...titleOf(one),
    time: one.lastMessageTimestamp,
    unread: isUnread(one),
    open: () => goTo('ChatMsgsWrapper', { groupArn: one.id }),
  }));
  const known = new Set(conversations.map(({ other }) => other));
  const others = friends
    .filter(({ id }) => !known.has(id))
    .map((friend): Row => ({
      id: friend.id,
      name: friend.fullName ?? '',
      picture: friend.profilePic,
      open: () => writeTo(friend),
    }));
  const sought = search.trim().toLowerCase();
  const rows = sought
    ? [...conversations, ...others].filter(({ name }) => name.toLowerCase().includes(sought))
    : conversations;

  return (
    <Screen header={<SearchBar text={search} onChange={setSearch} />}>
      <PagedList
        list={{ ...read, items: rows }}
        ghost="person"
        rowHeight={() => 66}
        renderItem={(row) => <ChatItem row={row} />}
        header={<NewGroupHeader />}
        placeholder={<ChatListSkeleton />}
        empty={
          sought
            ? { picture: 'no_profiles', message: texts.noChatsFound }
            : {
                picture: 'nvite_to_contribute_ios',
                message: texts.chatGuidedescription,
                action: (
                  <TextButton
                    title={texts.watchvideo}
                    onPress={() => goTo('NarevoFullscreenVideo', { videoFile: groupChatVideo(getLanguage()) })}
                  />
                ),
              }
        }
      />
    </Screen>
  );
}

function SearchBar({ text, onChange }: { text: string; onChange: (text: string) => void }) {
  const styles = useStyle(ChatScreen);
  const { chatSearchPlaceholder } = useStrings();
  return (
    <View style={styles.header}>
      <SearchField label={chatSearchPlaceholder} text={text} onChange={onChange} />
      <Bell />
    </View>
  );
}

function NewGroupHeader() {
  const styles = useStyle(ChatScreen);
  const { newGroup } = useStrings();
  const { accent, faint } = useTheme();
  const turned = useRightToLeft();
  return (
    <Touch role="link" onPress={() => goTo('CreateChatChannel')} style={styles.buttonContainer}>
      <View style={styles.groupButton}>
        <Image source={icon(usersRound, accent)} accessibilityLabel="" style={styles.groupIcon} />
      </View>
      <Text style={styles.textTitle}>{newGroup}</Text>
      <View style={styles.rest} />
      <Image
        source={icon(chevronRight, faint)}
        accessibilityLabel=""
        style={[styles.arrow, turned && { transform: [{ scaleX: -1 }] }]}
      />
    </Touch>
  );
}

function ChatItem({ row: { name, picture, source, time, unread, open } }: { row: Row }) {
  const styles = useStyle(ChatScreen);
  const { unreadMessages } = useStrings();
  const age = useTimeText(() => timeAgo(time ?? ''));
  return (
    <Touch role="link" onPress={open} style={styles.item}>
      <View aria-hidden>
        <AvatarComponent name={name} signed={picture} source={source} size={46} />
      </View>
      <View style={styles.words}>
        <Text numberOfLines={1} style={[styles.textTitle, unread && styles.unreadTitle]}>
          {name}
        </Text>
        {age ? <Text style={[styles.timelinelabel, unread && styles.unreadTime]}>{age}</Text> : null}
      </View>
      {unread && <View role="img" aria-label={unreadMessages} style={styles.badge} />}
    </Touch>
  );
}

function ChatListSkeleton() {
  const styles = useStyle(ChatScreen);
  return Array.from({ length: 20 }, (_, at) => (
    <View key={at} style={styles.item}>
      <Skeleton style={styles.greyFace} />
      <View style={styles.words}>
        <Skeleton style={styles.greyTitle} />
        <Skeleton style={styles.greyTime} />
      </View>
    </View>
  ));
}
