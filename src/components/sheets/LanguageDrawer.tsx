/*
 * Lets somebody pick a language from a scrolling list in a sheet. The owner opens it through the
 * handle that `useShown` fills, and the same state closes it from the cross, the back button or a
 * picked row. Nothing is stored here: the mark follows `active`, so it moves only when the owner
 * passes a new code.
 */
import { Image } from 'expo-image';
import { type Ref } from 'react';
import { ScrollView, Text, View } from 'react-native';

import { useStrings } from '../../i18n/index.ts';
import { languageNames } from '../../i18n/languageNames.ts';
import { IMAGES } from '../../theme/images.ts';
import { row, sheet, SPACE, useStyle } from '../../theme/index.ts';
import { getFlagfromLangCode } from '../../theme/pickers.ts';
import { Touch } from '../buttons/Touch.tsx';
import { Sheet, useShown, type SheetHandle } from './Sheet.tsx';
import { SheetTop } from './SheetTop.tsx';

interface Props {
  /** Opens it with `show`. */
  refAct: Ref<SheetHandle>;
  /** The code of the present language. */
  active: string;
  /**
   * Gets a key of `languageNames`, also when the row already marked is pressed.
   */
  onSelect: (code: string) => void;
}

/**
 * Kept outside the component so that it stays the same function: React calls a new ref function
 * after each render, which would pull the focus back to the chosen row. On detaching it gets null.
 */
const focus = (row: { focus(): void } | null) => row?.focus();

/** Every language, in the order of their English names. It only tells which one was picked. */
export function LanguageDrawer({ refAct, active, onSelect }: Props) {
  const texts = useStrings();
  const styles = useStyle(looks);
  const { visible, close } = useShown(refAct);
  // With `active` 'en' the row 'en-us' is marked, and pressing it reports 'en-us', not 'en'.
  const pick = (code: string) => {
    close();
    onSelect(code);
  };
  // Before anybody has chosen, English is the American one.
  const chosen = active === 'en' ? 'en-us' : active;
  // Without `onDismiss` a tap beside the sheet does nothing, and `onBack` would fall back to that
  // missing function, so it is given here. `scrolls` stays off because the list brings its own
  // ScrollView.
  return (
    <Sheet visible={visible} label={texts.selectLanguage} onBack={close} style={styles.sheet}>
      <SheetTop title={texts.selectLanguage} onClose={close} />
      <ScrollView showsVerticalScrollIndicator={false}>
        {Object.entries(languageNames).map(([code, [name, ownName]]) => (
          <Touch
            key={code}
            ref={code === chosen ? focus : undefined}
            aria-current={code === chosen}
            onPress={() => pick(code)}
            style={styles.row}
          >
            <Image source={getFlagfromLangCode(code)} accessibilityLabel="" style={styles.flag} />
            <View style={styles.names}>
              <Text {...{ lang: code }} style={[styles.ownName, code === chosen && styles.chosen]}>
                {ownName}
              </Text>
              {ownName !== name && <Text style={styles.name}>{name}</Text>}
            </View>
            {code === chosen && <Image source={IMAGES.circular_tick} accessibilityLabel="" style={styles.tick} />}
          </Touch>
        ))}
      </ScrollView>
    </Sheet>
  );
}

/**
 * `Layer` reads the height as a share of the window's: 80% of 800 gives 640, the way a sheet at
 * the bottom glides.
 */
const looks = sheet(({ theme, words, desktop, tablet }) => ({
  sheet: { height: desktop ? '60%' : '80%', width: desktop ? '60%' : tablet ? '70%' : '100%', maxWidth: 640 },
  row: {
    ...row,
    gap: SPACE.l,
    minHeight: 52,
    paddingHorizontal: SPACE.edge,
    borderBottomWidth: 1,
    borderBottomColor: theme.line,
  },
  flag: { width: 25, height: 20, boxShadow: `0 0 0 1px ${theme.line}` },
  names: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: SPACE.s },
  ownName: words.text,
  name: words.note,
  chosen: { ...words.name, color: theme.accent },
  tick: { width: 22, height: 22 },
}));
