/*
 * Offers the looks of a journal as a group of radio buttons, each with a preview, a tick and a
 * name. The choice lives with the caller: a press only reports the kind through `onChange`, and
 * the tick moves when `value` comes back changed.
 */
import { Image } from 'expo-image';
import { Text, View } from 'react-native';

import { Touch } from '../../components/buttons/Touch.tsx';
import { useStrings } from '../../i18n/index.ts';
import { IMAGES } from '../../theme/images.ts';
import { useStyle, useTheme } from '../../theme/index.ts';
import type { CoverStyle } from '../../theme/sheets/Book.ts';
import { JournalForm } from '../../theme/sheets/JournalForm.ts';

/**
 * Drawn in this order. Each kind is also a key of the texts and part of two picture names: `book`
 * needs `bookPreview` and, for dark mode, `bookPreviewDark`. A further kind needs all three.
 */
const kinds: CoverStyle[] = ['card', 'book', 'cover'];

/** How the journal looks on the shelf. */
export function CoverStyles({ value, onChange }: { value: CoverStyle; onChange: (style: CoverStyle) => void }) {
  const styles = useStyle(JournalForm);
  const texts = useStrings();
  const { darkMode } = useTheme();
  return (
    <View role="radiogroup" aria-label={texts.selectJournalStyle} style={styles.looks}>
      {kinds.map((kind) => {
        // Derived from `value` on each render, so no two kinds can be ticked together.
        const chosen = kind === value;
        return (
          <Touch
            key={kind}
            role="radio"
            aria-checked={chosen}
            aria-label={texts[kind]}
            onPress={() => onChange(kind)}
            style={styles.look}
          >
            <Image
              source={IMAGES[darkMode ? (`${kind}PreviewDark` as const) : (`${kind}Preview` as const)]}
              accessibilityLabel=""
              contentFit="contain"
              style={[styles.preview, chosen && styles.chosen]}
            />
            <View style={styles.lookRow}>
              <Image
                source={chosen ? IMAGES.storyCheckboxFill : IMAGES.storyCheckbox}
                accessibilityLabel=""
                style={styles.tick}
              />
              <Text style={styles.lookName}>{texts[kind]}</Text>
            </View>
          </Touch>
        );
      })}
    </View>
  );
}
