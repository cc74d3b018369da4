import { useState } from 'react';
import { Text, TextInput, View } from 'react-native';

import { useStyle, useTheme } from '../../theme/index.ts';
import { ChatMsgs } from './chatStyles.ts';
import { namesIn, type MentionInputProps } from './mentions.ts';

/** A browser's field has one colour. Where somebody is mentioned, the same words in two lie behind it, and its own can't be seen. */
export function MentionInput({ value, mentions, style, ...props }: MentionInputProps) {
  const styles = useStyle(ChatMsgs);
  const { text } = useTheme();
  const [scrolled, setScrolled] = useState(0);
  const parts = namesIn(value, mentions);
  const shows = parts.some(({ isName }) => isName);
  return (
    <View style={styles.inputPlace}>
      {shows && (
        <Text aria-hidden style={[style, styles.mirror, { transform: [{ translateY: -scrolled }] }]}>
          {parts.map((part, at) => (
            <Text key={at} style={part.isName && styles.mentioned}>
              {part.text}
            </Text>
          ))}
        </Text>
      )}
      <TextInput
        {...props}
        value={value}
        onScroll={(event) => setScrolled((event as unknown as { target: HTMLElement }).target.scrollTop)}
        style={[style, shows && ({ color: 'transparent', caretColor: text } as object)]}
      />
    </View>
  );
}
