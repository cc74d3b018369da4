import { useState } from 'react';
import { TextInput, View } from 'react-native';

import { useStrings } from '../../i18n/index.ts';
import { useStyle, useTheme } from '../../theme/index.ts';
import { BackButton } from './BackButton.tsx';
import { Header } from './headerStyles.ts';
import { useSearchHint } from './searchHint.ts';
import { SearchIcon } from './SearchIcon.tsx';

/** The bar of the search screen. It reports what is typed, ready to be compared. */
export function SearchRow({ before = '', onSearch }: { before?: string; onSearch?: (text: string) => void }) {
  const styles = useStyle(Header);
  const { searchHere } = useStrings();
  const hint = useSearchHint(123, Number(styles.textInput.fontSize), 1);
  const { faint } = useTheme();
  const [focused, setFocused] = useState(false);
  return (
    <View role={'search' as 'none'} style={[styles.rowContainer, styles.searchRow]}>
      <BackButton />
      <View style={[styles.searchPlace, styles.searchMiddle]}>
        <View style={[styles.searchContainer, styles.searchField, focused && styles.focused]}>
          <SearchIcon />
          <TextInput
            autoFocus
            defaultValue={before}
            autoCorrect={false}
            aria-label={searchHere}
            placeholder={hint}
            placeholderTextColor={faint}
            returnKeyType="search"
            onChangeText={(text) => onSearch?.(text.trim().toLowerCase())}
            onFocus={() => setFocused(true)}
            onBlur={() => setFocused(false)}
            style={[styles.textInput, { outlineWidth: 0 }]}
          />
        </View>
      </View>
    </View>
  );
}
