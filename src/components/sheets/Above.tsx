import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useState, type ReactNode } from 'react';
import { KeyboardAvoidingView, Modal, StyleSheet } from 'react-native';

import { afterSystemPages, usePresented } from '../../device/presenting';
import { Direction } from '../Direction.tsx';

export interface AboveProps {
  /** What a screen reader says when it opens. */
  label: string;
  role?: 'dialog' | 'alertdialog';
  /** It is still seen, but on its way out: browsers let the page below a sheet be used already. */
  leaving?: boolean;
  /** The system's back button or gesture, and Escape. Without it they do nothing. */
  onBack?: () => void;
  children: ReactNode;
}

/**
 * Whether the page is open to which something belongs; what belongs to none shows over all of them. On an iPhone it stays as
 * long as a page of the system lies over it.
 */
function usePageShows(): boolean {
  const page = useContext(NavigationContext);
  const [shows, setShows] = useState(() => page?.isFocused() ?? true);
  useEffect(() => {
    if (!page) return undefined;
    const look = () => afterSystemPages(() => setShows(page.isFocused()));
    look();
    const stops = [page.addListener('focus', look), page.addListener('blur', look)];
    return () => stops.forEach((stop) => stop());
  }, [page]);
  return shows;
}

/**
 * Draws over everything else, and clear of the on-screen keyboard. What lies below can't be reached meanwhile. When a
 * link or notification opens another page, it waits for its own to come back.
 */
export function Above(props: AboveProps) {
  return usePageShows() ? <Presented {...props} /> : null;
}

function Presented({ label, role = 'dialog', leaving = false, onBack, children }: AboveProps) {
  const { attempt, onShow, ready } = usePresented(leaving);
  return (
    <Modal
      key={attempt}
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      supportedOrientations={['portrait', 'landscape']}
      onShow={onShow}
      onRequestClose={onBack}
    >
      {ready && (
        <KeyboardAvoidingView behavior="padding" style={styles.fill}>
          <Direction role={role} aria-label={label} aria-modal onAccessibilityEscape={onBack} style={styles.fill}>
            {children}
          </Direction>
        </KeyboardAvoidingView>
      )}
    </Modal>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
