import type { ReactNode } from 'react';
import { Text } from 'react-native';

import { useStyle } from '../../theme/index.ts';
import { JournalForm } from '../../theme/sheets/JournalForm.ts';
import { Touch } from '../buttons/Touch.tsx';

interface Props {
  title: string;
  /** Stands before the title. */
  start?: ReactNode;
  isSelected: boolean;
  /** Steps back, since no more can be chosen. */
  disabled?: boolean;
  onPress: () => void;
}

/** One of several things to choose, such as a category. */
export function ItemCapsule({ title, start, isSelected, disabled = false, onPress }: Props) {
  const styles = useStyle(JournalForm);
  return (
    <Touch
      role="checkbox"
      aria-checked={isSelected}
      disabled={disabled && !isSelected}
      onPress={onPress}
      style={[styles.chip, isSelected ? styles.picked : disabled && styles.aside]}
    >
      {start}
      <Text numberOfLines={1} style={[styles.chipText, isSelected && styles.pickedText]}>
        {title}
      </Text>
    </Touch>
  );
}
