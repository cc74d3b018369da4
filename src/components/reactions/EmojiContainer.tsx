import { Image } from 'expo-image';
import { useEffect, useRef, type ComponentRef } from 'react';
import { View } from 'react-native';

import type { ReactionType } from '../../graphql/types.ts';
import { useStyle } from '../../theme/index.ts';
import { getEmojiById } from '../../theme/reactions.ts';
import { Touch } from '../buttons/Touch.tsx';
import { Reactions } from './reactionStyles.ts';

const offered: ReactionType[] = ['like', 'love', 'haha', 'wow', 'angry', 'sad'];

interface Props {
  onPressEmoji: (reaction: ReactionType) => void;
  onClose: () => void;
  /** It has no more room than the row below it. */
  narrow?: boolean;
}

/** The strip of faces that floats over a thumb. */
export function EmojiContainer({ onPressEmoji, onClose, narrow = false }: Props) {
  const styles = useStyle(Reactions);
  const first = useRef<ComponentRef<typeof View>>(null);
  useEffect(() => first.current?.focus(), []);
  return (
    <View role="menu" style={[styles.picker, narrow && styles.narrow]}>
      {offered.map((reaction, index) => (
        <Touch
          key={reaction}
          ref={index === 0 ? first : null}
          role="menuitem"
          aria-label={reaction}
          onPress={() => onPressEmoji(reaction)}
          onKeyDown={({ nativeEvent }) => nativeEvent.key === 'Escape' && onClose()}
          style={styles.choice}
        >
          <Image source={getEmojiById(reaction)} accessibilityLabel="" style={styles.choiceIcon} />
        </Touch>
      ))}
    </View>
  );
}
