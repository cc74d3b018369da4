import type { ReactNode, Ref } from 'react';
import type { ViewStyle } from 'react-native';

import { isTablet } from '../../device/kind';
import { Sheet, useShown, type SheetHandle } from './Sheet.tsx';

interface Props {
  /** Opens it with `show`, closes it with `hide`. */
  actionSheetRef: Ref<SheetHandle>;
  /** What a screen reader calls it. */
  label: string;
  /** It can't be pulled down meanwhile. */
  loading?: boolean;
  customStyle?: ViewStyle;
  /** The colour of the bar by which it is pulled. */
  indicatorStyle?: string;
  /** For everything but lists, which scroll by themselves. */
  scrolls?: boolean;
  children: ReactNode;
}

/** The sheet that most screens use: three quarters of the window high unless `customStyle` says otherwise. */
export function BottomActionSheet(props: Props) {
  const { actionSheetRef, label, loading, customStyle, indicatorStyle, scrolls, children } = props;
  const { visible, close } = useShown(actionSheetRef);
  return (
    <Sheet
      scrolls={scrolls}
      visible={visible}
      label={label}
      draggable={!loading}
      handle={!loading && (indicatorStyle ?? true)}
      onDismiss={close}
      style={{ height: '75%', width: isTablet() ? '85%' : '100%', ...customStyle }}
    >
      {children}
    </Sheet>
  );
}
