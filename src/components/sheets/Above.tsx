import type { ReactNode } from 'react';
import { KeyboardAvoidingView, Modal, StyleSheet } from 'react-native';
import { Direction } from '../Direction.tsx';

export interface AboveProps {
  /** What a screen reader says when it opens. */
  label: string;
  role?: 'dialog' | 'alertdialog';
  /** It is still seen, but on its way out: browsers let the page below be used already. */
  leaving?: boolean;
  /** The system's back button or gesture, and Escape. Without it they do nothing. */
  onBack?: () => void;
  children: ReactNode;
}

/** Draws over everything else, and clear of the on-screen keyboard. What lies below can't be reached meanwhile. */
export function Above({ label, role = 'dialog', onBack, children }: AboveProps) {
  return (
    <Modal
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      supportedOrientations={['portrait', 'landscape']}
      onRequestClose={onBack}
    >
      <KeyboardAvoidingView behavior="padding" style={styles.fill}>
        <Direction role={role} aria-label={label} aria-modal onAccessibilityEscape={onBack} style={styles.fill}>
          {children}
        </Direction>
      </KeyboardAvoidingView>
    </Modal>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
