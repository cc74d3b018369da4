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
  /** Somebody has turned to something else. */
  onLeave: () => void;
  /** It has no more room than the row below it. */
  narrow?: boolean;
}

/** The strip of faces that floats over a thumb. */
export function EmojiContainer({ onPressEmoji, onClose, onLeave, narrow = false }: Props) {
  const styles = useStyle(Reactions);
  const first = useRef<ComponentRef<typeof View>>(null);
  const leaving = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => {
    first.current?.focus();
    return () => clearTimeout(leaving.current);
  }, []);
  return (
    <View
      role="menu"
      // The focus may go on to another face.
      onFocus={() => clearTimeout(leaving.current)}
      onBlur={() => {
        leaving.current = setTimeout(onLeave, 150);
      }}
      style={[styles.picker, narrow && styles.narrow]}
    >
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
