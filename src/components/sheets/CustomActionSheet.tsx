import { Image } from 'expo-image';
import type { Ref } from 'react';
import { Text, View } from 'react-native';
import { useStrings } from '../../i18n/index.ts';
import { storyReducer } from '../../state/story.ts';
import { useStyle, useTheme } from '../../theme/index.ts';
import { IMAGES, type Picture } from '../../theme/images.ts';
import { Overlay } from '../../theme/sheets/Overlay.ts';
import { Touch } from '../buttons/Touch.tsx';
import { OptionRow } from './OptionRow.tsx';
import { Sheet, useShown, type SheetHandle } from './Sheet.tsx';

export interface Option {
  label: string;
  icon?: Picture | null;
  /** Reported with the choice; it stays the same in every language. */
  keyLabel?: string;
}

interface Props {
  refAct: Ref<SheetHandle>;
  selectOptions: readonly Option[];
  onSelect: (index: number, keyLabel?: string) => void;
  title?: string;
}

/** A sheet with a short list of actions. A tap on one reports it and closes the sheet. */
export function CustomActionSheet({ refAct, selectOptions, onSelect, title }: Props) {
  const { visible, close } = useShown(refAct);
  const texts = useStrings();
  const styles = useStyle(Overlay);
  const { darkMode } = useTheme();
  const finish = () => {
    storyReducer({ type: 'SET_ACTION_SHEET', actionSheet: { name: null, visible: false } });
    close();
  };
  return (
    <Sheet scrolls draggable handle visible={visible} label={title || texts.moreOptions} onDismiss={close}>
      <View style={styles.head}>
        {title ? (
          <Text role="heading" aria-level={2} style={styles.heading}>
            {title}
          </Text>
        ) : null}
        <Touch aria-label={texts.close} onPress={finish} style={styles.close}>
          <Image
            source={darkMode ? IMAGES.close_white : IMAGES.close}
            accessibilityLabel=""
            style={{ width: 20, height: 20 }}
          />
        </Touch>
      </View>
      {selectOptions.map(({ label, icon, keyLabel }, index) => (
        <OptionRow
          key={index}
          text={label}
          icon={icon}
          danger={label === texts.delete}
          quiet={label === texts.cancel}
          onPress={() => {
            onSelect(index, keyLabel);
            finish();
          }}
        />
      ))}
    </Sheet>
  );
}
