import { useContext, type ReactNode } from 'react';
import { ScrollView, View } from 'react-native';

import { scrollsToFields } from '../../device/keyboard';
import { useStyle } from '../../theme/index.ts';
import { Page } from '../../theme/sheets/Page.ts';
import { BackButton } from '../header/BackButton.tsx';
import { TitleRow } from '../header/TitleRow.tsx';
import { useInsets, useSideInset } from '../sheets/insets';
import { InPage, InTab } from './inTab.ts';
import { SafeArea } from './SafeArea.tsx';

interface Props {
  title?: string;
  /** In place of going back. */
  onBack?: () => unknown;
  /** What stands at the end of the title's row: one action, or a menu. */
  end?: ReactNode;
  /** A bar of its own in place of the title's row; null for a page that begins with a picture. */
  header?: ReactNode;
  /** A page of texts or fields, which scrolls in a column. Without it the page holds a list, or arranges itself. */
  scrolls?: boolean;
  /** Stays at the lower edge, above the keyboard: the page's main action. */
  footer?: ReactNode;
  children: ReactNode;
}

/**
 * The frame of every page: title, way back, and room for what the system and the keyboard cover. In a tab there is no
 * way back, and the bar below keeps the lower edge.
 */
export function Screen({ title = '', onBack, end, header, scrolls = false, footer, children }: Props) {
  const styles = useStyle(Page);
  const inTab = useContext(InTab);
  const inPage = useContext(InPage);
  const { top, bottom } = useInsets();
  const sides = useSideInset();
  // A footer has to rise, and what lies in another page rises with that.
  const scrollsToField = scrollsToFields && scrolls && !footer && !inPage;
  return (
    <SafeArea
      top={header === null || inPage ? 0 : top}
      bottom={inTab ? 0 : bottom}
      sides={inPage ? 0 : sides}
      avoidsKeyboard={!scrollsToField}
      style={styles.page}
    >
      {header === undefined && !inPage ? (
        <TitleRow
          title={title}
          start={inTab && !onBack ? null : <BackButton onPress={onBack} />}
          end={end}
          style={!title && styles.untitled}
        />
      ) : (
        header
      )}
      {scrolls ? (
        <ScrollView
          // A page behind tabs may hold nothing else that a keyboard reaches.
          tabIndex={inPage ? 0 : undefined}
          keyboardShouldPersistTaps="handled"
          automaticallyAdjustKeyboardInsets={scrollsToField}
          contentContainerStyle={[styles.column, styles.scroll]}
        >
          {children}
        </ScrollView>
      ) : (
        children
      )}
      {footer ? <View style={styles.footer}>{footer}</View> : null}
    </SafeArea>
  );
}
