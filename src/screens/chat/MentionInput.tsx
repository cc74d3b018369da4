import { Text, TextInput } from 'react-native';

import { useStyle } from '../../theme/index.ts';
import { ChatMsgs } from './chatStyles.ts';
import { namesIn, type MentionInputProps } from './mentions.ts';

/** A field in which the people who were mentioned stand out. */
export function MentionInput({ value, mentions, ...props }: MentionInputProps) {
  const styles = useStyle(ChatMsgs);
  return (
    <TextInput {...props}>
      {namesIn(value, mentions).map(({ text, isName }, at) => (
        <Text key={at} style={isName && styles.mentioned}>
          {text}
        </Text>
      ))}
    </TextInput>
  );
}
