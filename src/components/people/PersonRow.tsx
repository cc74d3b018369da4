import { Image } from 'expo-image';
import type { ReactNode } from 'react';
import { Text, View } from 'react-native';

import type { Follows } from '../../api/follows.ts';
import { useStrings } from '../../i18n/index.ts';
import { goTo } from '../../navigation/navigation.ts';
import { useMain } from '../../state/main.ts';
import { IMAGES } from '../../theme/images.ts';
import { useStyle, useTheme } from '../../theme/index.ts';
import { getEmojiById } from '../../theme/reactions.ts';
import { AvatarComponent } from '../avatar/AvatarComponent.tsx';
import { IconButton } from '../buttons/IconButton.tsx';
import { Touch } from '../buttons/Touch.tsx';
import { People } from './peopleStyles.ts';

export interface PersonBrief {
  id: string;
  fullName?: string | null;
  profilePic?: string | null;
  username?: string | null;
  acccountType?: string | null;
}

/** Children have no chat, and only some people follow them, who do so on their profile. */
const isChild = (person: Pick<PersonBrief, 'acccountType'> | null) => person?.acccountType === 'child';

interface Props {
  person: PersonBrief;
  follows: Follows;
  /** What they reacted with, on their picture. */
  reaction?: string | null;
  /** Closes the sheet that the row stands in before it leads away. */
  onLeave?: () => void;
  /** In place of the buttons for writing to and following somebody. */
  end?: ReactNode;
}

/** Somebody in a list of people: opens their profile, writes to them, follows them or no longer. */
export function PersonRow({ person, follows, reaction, onLeave, end }: Props) {
  const styles = useStyle(People);
  const texts = useStrings();
  const { darkMode } = useTheme();
  const me = useMain(({ awsUser }) => awsUser);
  const leave = (go: () => void) => () => {
    onLeave?.();
    go();
  };
  const following = follows.has(person.id);
  return (
    <View style={styles.row}>
      <Touch role="link" onPress={leave(() => goTo('ProfileView', { userId: person.id }))} style={styles.person}>
        <View aria-hidden>
          <AvatarComponent name={person.fullName} signed={person.profilePic} size={40} />
          {reaction !== undefined && (
            <Image source={getEmojiById(reaction)} accessibilityLabel="" style={styles.face} />
          )}
        </View>
        <Text numberOfLines={1} style={styles.name}>
          {person.fullName}
        </Text>
      </Touch>
      {end ?? (
        <>
          {person.username !== 'non-congnito-user' && person.id !== me?.id && !isChild(me) && !isChild(person) && (
            <IconButton
              icon={darkMode ? IMAGES.chat_message_white : IMAGES.chat_message}
              label={`${texts.chat}: ${person.fullName}`}
              onPress={leave(() => goTo('ChatMsgsWrapper', { user: person.id, narevoUser: person }))}
            />
          )}
          {person.id !== me?.id && !isChild(me) && (following || !isChild(person)) && (
            <Touch
              onPress={() => follows.toggle(person.id)}
              aria-label={`${following ? texts.unFollow : texts.followButton}: ${person.fullName}`}
              style={[styles.follow, following ? styles.following : styles.notYet]}
            >
              <Text style={[styles.followText, following && styles.followingText]}>
                {following ? texts.unFollow : texts.followButton}
              </Text>
            </Touch>
          )}
        </>
      )}
    </View>
  );
}
