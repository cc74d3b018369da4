/*
 * Frames one page of the step by step form: the questions scroll, while the footer with the button
 * and the dots is handed to `Screen` apart from them.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';

import MainButton from '../../components/buttons/MainButton.tsx';
import { Screen } from '../../components/screen/Screen.tsx';
import { useStyle } from '../../theme/index.ts';
import { JournalForm } from '../../theme/sheets/JournalForm.ts';

interface Props {
  title: string;
  /** Its number, from 1, and how many there are. */
  at: number;
  /**
   * One dot is drawn for each. Dots count from 0 and `at` from 1, so at 2 of 3 the dot with index
   * 1 is marked.
   */
  of: number;
  button: string;
  /**
   * Pages that leave it out, such as the cover's, can always be left by the button.
   */
  disabled?: boolean;
  onPress: () => unknown;
  children: ReactNode;
}

/** One of the pages on which a journal is made step by step. */
export function Step({ title, at, of, button, disabled = false, onPress, children }: Props) {
  const styles = useStyle(JournalForm);
  const footer = (
    <>
      <MainButton title={button} disabled={disabled} onPress={onPress} style={styles.onward} />
      <View role="img" aria-label={`${at} / ${of}`} style={styles.steps}>
        {Array.from({ length: of }, (_, step) => (
          <View key={step} style={[styles.step, step === at - 1 && styles.stepHere]} />
        ))}
      </View>
    </>
  );
  return (
    <Screen scrolls title={title} footer={footer}>
      {children}
    </Screen>
  );
}
