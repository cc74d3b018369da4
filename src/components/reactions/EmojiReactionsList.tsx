import { Image } from 'expo-image';
import { useState, type Ref } from 'react';
import { FlatList, Text, View } from 'react-native';

import { useFollows } from '../../api/follows.ts';
import type { Reaction } from '../../api/reactions.ts';
import { isTablet } from '../../device/kind';
import { useStrings } from '../../i18n/index.ts';
import { useStyle } from '../../theme/index.ts';
import { getEmojiById } from '../../theme/reactions.ts';
import { Touch } from '../buttons/Touch.tsx';
import { PersonRow } from '../people/PersonRow.tsx';
import { BottomActionSheet } from '../sheets/BottomActionSheet.tsx';
import type { SheetHandle } from '../sheets/Sheet.tsx';
import { reactionsIn } from './reactionsIn.ts';
import { Reactions as looks } from './reactionStyles.ts';

interface Props {
  refSelector: Ref<SheetHandle>;
  likes: readonly Reaction[];
  onClickLater: () => void;
}

/** Who reacted, and how. */
export function EmojiReactionsList({ refSelector, likes, onClickLater }: Props) {
  const { reactions: label } = useStrings();
  return (
    <BottomActionSheet
      actionSheetRef={refSelector}
      label={label}
      customStyle={isTablet() ? { height: '60%', width: '70%' } : { height: '50%' }}
    >
      <Reactions likes={likes} onClickLater={onClickLater} />
    </BottomActionSheet>
  );
}

function Reactions({ likes, onClickLater }: Omit<Props, 'refSelector'>) {
  const styles = useStyle(looks);
  const texts = useStrings();
  const follows = useFollows();
  const [chosen, choose] = useState<string>();
  const people = likes.flatMap(({ narevoUser, reaction }) =>
    narevoUser ? [{ person: narevoUser, reaction: reaction ?? 'like' }] : [],
  );
  const tab = (reaction?: string) => (
    <Touch
      key={reaction ?? 'all'}
      role="tab"
      aria-selected={chosen === reaction}
      onPress={() => choose(reaction)}
      style={[styles.tab, chosen === reaction && styles.chosen]}
    >
      {reaction ? (
        <>
          <Image source={getEmojiById(reaction)} accessibilityLabel={reaction} style={styles.faceIcon} />
          <Text style={styles.tabText}>{people.filter((one) => one.reaction === reaction).length}</Text>
        </>
      ) : (
        <Text style={styles.tabText}>{texts.all}</Text>
      )}
    </Touch>
  );
  return (
    <>
      <View role="tablist" style={styles.tabs}>
        {tab()}
        {reactionsIn(likes).map(tab)}
      </View>
      <FlatList
        data={people.filter(({ reaction }) => !chosen || reaction === chosen)}
        keyExtractor={({ person }) => person.id}
        renderItem={({ item }) => <PersonRow {...item} follows={follows} onLeave={onClickLater} />}
        style={styles.people}
      />
    </>
  );
}
