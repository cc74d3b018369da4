import type { Ref } from 'react';

import type { Picture } from '../../device/picture.ts';
import { useStrings } from '../../i18n/index.ts';
import { OptionRow } from './OptionRow.tsx';
import { Sheet, useShown, type SheetHandle } from './Sheet.tsx';
import { SheetTop } from './SheetTop.tsx';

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
  return (
    <Sheet scrolls draggable handle visible={visible} label={title || texts.moreOptions} onDismiss={close}>
      <SheetTop title={title} onClose={close} style={{ marginTop: 0 }} />
      {selectOptions.map(({ label, icon, keyLabel }, index) => (
        <OptionRow
          key={index}
          text={label}
          icon={icon}
          danger={label === texts.delete}
          quiet={label === texts.cancel}
          onPress={() => {
            onSelect(index, keyLabel);
            close();
          }}
        />
      ))}
    </Sheet>
  );
}
