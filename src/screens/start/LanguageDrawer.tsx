/*
 * Offers the languages in a sheet, each with its flag and English name, and its own name where
 * that differs. The parent opens it through the ref, and a pick closes the sheet and hands the
 * code to onSelect. Nothing is switched here: the mark moves only when the parent passes a new
 * active code.
 */
import { Image } from 'expo-image';
import { type Ref } from 'react';
import { ScrollView, Text, View } from 'react-native';

import { Touch } from '../../components/buttons/Touch.tsx';
import { Sheet, useShown, type SheetHandle } from '../../components/sheets/Sheet.tsx';
import { LANGUAGES, useStrings } from '../../i18n/index.ts';
import { COLORS, FONTS, getFontSize, sheet, useStyle } from '../../theme/index.ts';
import { IMAGES } from '../../theme/images.ts';
import { getFlagfromLangCode } from '../../theme/pickers.ts';

interface Props {
  /** Opens it with `show`. */
  refAct: Ref<SheetHandle>;
  /** The code of the present language. */
  active: string;
  /**
   * Called on any pick, also when the language is the present one already.
   */
  onSelect: (code: string) => void;
}

/**
 * React calls this with the row when it appears and with null when it goes, hence the optional
 * call. It stands outside the component so that it stays the same function; a new one on each
 * render would pull the focus back to the active row every time.
 */
const focus = (row: { focus(): void } | null) => row?.focus();

/** Every language by its English name. It only tells which one was picked. */
export function LanguageDrawer({ refAct, active, onSelect }: Props) {
  const texts = useStrings();
  const styles = useStyle(looks);
  // useShown ties the parent's ref to visible, so this component needs no state for being open.
  const { visible, close } = useShown(refAct);
  // Closes first, so the sheet is already told to go when the parent begins to change the
  // language.
  const pick = (code: string) => {
    close();
    onSelect(code);
  };
  return (
    <Sheet visible={visible} label={texts.selectLanguage} onBack={close} style={styles.sheet}>
      <Touch aria-label={texts.close} onPress={close} style={styles.close}>
        <Image source={IMAGES.close_new} accessibilityLabel="" style={{ width: 24, height: 24 }} />
      </Touch>
      <ScrollView showsVerticalScrollIndicator={false}>
        {LANGUAGES.map(({ code, name, ownName }) => (
          <Touch
            key={code}
            ref={code === active ? focus : undefined}
            aria-current={code === active}
            onPress={() => pick(code)}
            style={styles.row}
          >
            <Image source={getFlagfromLangCode(code)} accessibilityLabel="" style={styles.flag} />
            <View style={styles.names}>
              <Text style={[styles.name, code === active && styles.active]}>{name}</Text>
              {ownName !== name && (
                <Text {...{ lang: code }} style={styles.ownName}>
                  {ownName}
                </Text>
              )}
            </View>
          </Touch>
        ))}
      </ScrollView>
    </Sheet>
  );
}

/**
 * Desktop is tested before tablet, so it wins if both hold. On a desktop window 1400 wide, 60%
 * would be 840, which maxWidth cuts to 640; a phone uses the full width.
 */
const looks = sheet(({ dark, theme, desktop, tablet }) => ({
  sheet: { height: desktop ? '60%' : '80%', width: desktop ? '60%' : tablet ? '70%' : '100%', maxWidth: 640 },
  close: { alignSelf: 'flex-end', width: 44, height: 44, margin: 8, alignItems: 'center', justifyContent: 'center' },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    minHeight: 52,
    paddingHorizontal: 24,
    borderBottomWidth: 1,
    borderBottomColor: dark ? COLORS.darkModeSeperatorColor : COLORS.saperatorColor,
  },
  flag: { width: 25, height: 20 },
  names: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', gap: 8 },
  name: {
    fontFamily: FONTS.fontMedium,
    fontSize: getFontSize(16),
    color: dark ? COLORS.white : COLORS.darkGreyTextColor,
  },
  active: { color: theme.accent },
  ownName: { fontFamily: FONTS.fontRegular, fontSize: getFontSize(14), color: theme.faint },
}));
