/*
 * Shows the ways to begin a journal and goes to the page of the one that is pressed. The caller
 * owns `visible`, so the sheet disappears only when `onClose` makes the caller change it. The same
 * list of ways is drawn in both layouts; the width of the window decides just what stands around
 * it.
 */
import { Image } from 'expo-image';
import layoutTemplate from 'lucide-static/dist/esm/icons/layout-template.mjs';
import notebook from 'lucide-static/dist/esm/icons/notebook.mjs';
import sparkles from 'lucide-static/dist/esm/icons/sparkles.mjs';
import { Text, View } from 'react-native';

import { Touch } from '../../components/buttons/Touch.tsx';
import { Sheet } from '../../components/sheets/Sheet.tsx';
import { SheetTop } from '../../components/sheets/SheetTop.tsx';
import { useStrings, type TextKey } from '../../i18n/index.ts';
import { goTo } from '../../navigation/navigation.ts';
import { useDeviceClass, useStyle, useTheme } from '../../theme/index.ts';
import { thin } from '../../theme/pictures/icon.ts';
import { JournalForm } from '../../theme/sheets/JournalForm.ts';

interface Way {
  label: TextKey;
  /**
   * The icon's SVG as text, which `thin` turns into a picture in the theme's title colour.
   */
  glyph: string;
  go: () => void;
}

/**
 * Holds keys, not texts, because the list is made once, when the module loads; the words are
 * looked up at each render. The blank way passes no `storyId`, so `FormOf` opens an empty form.
 */
const ways: Way[] = [
  { label: 'blank', glyph: notebook, go: () => goTo('CreateJournalTabletContainer') },
  { label: 'useTemplate', glyph: layoutTemplate, go: () => goTo('TemplatesPage') },
  { label: 'aiAssisted', glyph: sparkles, go: () => goTo('AIAssisted') },
];

interface Props {
  visible: boolean;
  /**
   * Called when the sheet is dismissed, by the bar's close button, and before each way is taken.
   */
  onClose: () => void;
}

/** The ways to begin a journal: a sheet on phones, a box in the middle of wide windows. */
export default function CreateJournalOptions({ visible, onClose }: Props) {
  const styles = useStyle(JournalForm);
  const texts = useStrings();
  const { title } = useTheme();
  // Every class but `mobile` counts as wide. Wide windows get a bar with a close button, the
  // others a handle and a heading, so the title appears once in either case.
  const wide = useDeviceClass() !== 'mobile';
  // Closes first, so that the caller has been told to hide the sheet before another page opens.
  const choose = (go: () => void) => {
    onClose();
    go();
  };
  return (
    <Sheet
      visible={visible}
      handle={!wide}
      onDismiss={onClose}
      label={texts.addNewJournalOptions}
      style={styles.options}
    >
      {wide && <SheetTop title={texts.addNewJournalOptions} onClose={onClose} style={styles.panelBar} />}
      <View style={styles.panel}>
        {!wide && (
          <Text role="heading" aria-level={2} style={styles.panelTitle}>
            {texts.addNewJournalOptions}
          </Text>
        )}
        <View style={styles.ways}>
          {ways.map(({ label, glyph, go }) => (
            <Touch key={label} role="link" onPress={() => choose(go)} style={styles.way}>
              <View style={styles.wayBox}>
                <Image source={thin(glyph, title)} accessibilityLabel="" style={styles.wayIcon} />
              </View>
              <Text style={styles.wayName}>{texts[label]}</Text>
            </Touch>
          ))}
        </View>
      </View>
    </Sheet>
  );
}
