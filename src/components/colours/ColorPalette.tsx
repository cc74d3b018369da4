/*
 * Draws a sheet with a grid of swatches, one for each entry of `colorArr`, and reports the place
 * and entry of the one pressed. It keeps no choice of its own: the caller passes the chosen place
 * as `colorSelected`, and that decides which radio is checked and which swatch gets the ring. The
 * entry "empty" has neither fill nor border and shows an icon instead.
 */
import { Image } from 'expo-image';
import type { Ref } from 'react';
import { Text, View } from 'react-native';

import { isTablet } from '../../device/kind';
import { useStrings } from '../../i18n/index.ts';
import { namesOf } from '../../lib/hue.ts';
import { IMAGES } from '../../theme/images.ts';
import { COLORS, sheet, useStyle, useTheme } from '../../theme/index.ts';
import { Touch } from '../buttons/Touch.tsx';
import { BottomActionSheet } from '../sheets/BottomActionSheet.tsx';
import type { SheetHandle } from '../sheets/Sheet.tsx';

interface Props {
  bottomSheetVisible: Ref<SheetHandle>;
  /** Colours in their order, or the word "empty" for none. */
  colorArr: readonly string[];
  /** Gets the place and the entry that was pressed. */
  onSelectColor: (index: number, item: string) => void;
  /**
   * Counts from 0 in `colorArr`. With null, undefined or a place beyond the list, no swatch is
   * checked.
   */
  colorSelected?: number | null;
}

const columns = 7;

/** The sheet from which moments get their colour. */
export function ColorPalette({ bottomSheetVisible, colorArr, onSelectColor, colorSelected }: Props) {
  const styles = useStyle(looks);
  const { darkMode } = useTheme();
  const texts = useStrings();
  const { momentBackground } = texts;
  const names = namesOf(
    colorArr.filter((color) => color !== 'empty'),
    texts,
  );
  // The chosen swatch comes first, whatever its colour. White in light mode and black in dark mode
  // get a grey edge, since they would otherwise fall through to an edge of their own colour:
  // '#FFFFFF' gets gray5 in light mode, but plain black in dark mode.
  const edgeOf = (index: number, color: string) => {
    if (index === colorSelected) return COLORS.primaryColor;
    if (color === '#FFFFFF' && !darkMode) return COLORS.gray5;
    if (color === '#000000' && darkMode) return COLORS.gray9;
    return darkMode ? COLORS.black : COLORS.white;
  };
  return (
    <BottomActionSheet
      actionSheetRef={bottomSheetVisible}
      label={momentBackground}
      scrolls
      indicatorStyle={COLORS.gray17}
      customStyle={{ height: 'auto', ...(isTablet() && { width: '80%' }) }}
    >
      <Text role="heading" aria-level={2} style={styles.title}>
        {momentBackground}
      </Text>
      <View role="radiogroup" aria-label={momentBackground} style={styles.grid}>
        {colorArr.map((color, index) => (
          <View key={index} style={styles.cell}>
            <Touch
              role="radio"
              aria-checked={index === colorSelected}
              aria-label={names[index] ?? texts.defaultBackground}
              onPress={() => {
                // A ref can also be a function, which gives no handle to hide; then the sheet is
                // left as it is and the choice is still reported.
                if (typeof bottomSheetVisible === 'object') bottomSheetVisible?.current?.hide();
                onSelectColor(index, color);
              }}
              style={[
                styles.swatch,
                color !== 'empty' && { backgroundColor: color, borderWidth: 1, borderColor: edgeOf(index, color) },
                index === colorSelected && styles.chosen,
              ]}
            >
              {color === 'empty' && <Image source={IMAGES.emptyColorIcon} accessibilityLabel="" style={styles.none} />}
            </Touch>
          </View>
        ))}
      </View>
    </BottomActionSheet>
  );
}

/**
 * Seven cells of 100 / 7, about 14.29 %, fill a row, and the eighth wraps. A cell is at least 48
 * high and a swatch at most 48, so a swatch never outgrows its cell: a height of 700 gives 48 and
 * 37.52, a height of 1000 gives 62.2 and 48. The ring of `chosen` is two shadows: the first covers
 * the inner 2px in the page's colour, which leaves a gap before the accent.
 */
const looks = sheet(({ height, theme, words }) => ({
  title: { ...words.note, fontSize: 18, textTransform: 'uppercase', textAlign: 'center', paddingTop: 16 },
  grid: { flexDirection: 'row', flexWrap: 'wrap', width: '100%', maxWidth: 520, alignSelf: 'center', padding: 12 },
  cell: {
    width: `${100 / columns}%`,
    height: Math.max(48, height * 0.0622),
    alignItems: 'center',
    justifyContent: 'center',
  },
  swatch: {
    width: Math.min(48, height * 0.0536),
    height: Math.min(48, height * 0.0536),
    borderRadius: 15,
    alignItems: 'center',
    justifyContent: 'center',
  },
  chosen: { boxShadow: `0 0 0 2px ${theme.page}, 0 0 0 4px ${theme.accent}` },
  none: { width: '80%', height: '80%' },
}));
