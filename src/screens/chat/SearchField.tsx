import { useState } from 'react';
import { TextInput, View } from 'react-native';

import { SearchIcon } from '../../components/header/SearchIcon.tsx';
import { useStyle, useTheme } from '../../theme/index.ts';
import { ChatScreen } from './chatStyles.ts';

interface Props {
  label: string;
  text: string;
  onChange: (text: string) => void;
}

export function SearchField({ label, text, onChange }: Props) {
  const styles = useStyle(ChatScreen);
  const { faint } = useTheme();
  const [focused, setFocused] = useState(false);
  return (
    <View role={'search' as 'none'} style={[styles.searchContainer, focused && styles.focused]}>
      <SearchIcon />
      <TextInput
        value={text}
        onChangeText={onChange}
        aria-label={label}
        placeholder={label}
        placeholderTextColor={faint}
        autoCorrect={false}
        returnKeyType="search"
        onFocus={() => setFocused(true)}
        onBlur={() => setFocused(false)}
        style={[styles.textInput, { outlineWidth: 0 }]}
      />
    </View>
  );
}
