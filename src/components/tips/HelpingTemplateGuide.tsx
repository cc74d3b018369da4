import type { Ref } from 'react';

import { isTablet } from '../../device/kind';
import { useStrings } from '../../i18n/index.ts';
import { Sheet, useShown, type SheetHandle } from '../sheets/Sheet.tsx';
import { HelpingGuide } from './HelpingGuide.tsx';

/** The editing tips in a sheet over a journal. */
export function HelpingTemplateGuide({ refGuide }: { refGuide: Ref<SheetHandle> }) {
  const { editingTips } = useStrings();
  const { visible, close } = useShown(refGuide);
  return (
    <Sheet
      scrolls
      visible={visible}
      label={editingTips}
      onDismiss={close}
      style={{ height: '85%', width: isTablet() ? '70%' : '100%' }}
    >
      <HelpingGuide onClickLater={close} />
    </Sheet>
  );
}
