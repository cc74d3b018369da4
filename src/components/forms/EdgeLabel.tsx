import { createContext, useContext } from 'react';
import { Text } from 'react-native';

import { useStyle, useTheme } from '../../theme/index.ts';
import { Form } from './formStyles.ts';

/** What fields lie on: a page, or the panel of a sheet. */
export const Ground = createContext<'page' | 'card'>('page');

/** The name of a field, in its upper edge. */
export function EdgeLabel({ text, color }: { text: string; color?: string | undefined }) {
  const styles = useStyle(Form);
  const backgroundColor = useTheme()[useContext(Ground)];
  return (
    <Text
      aria-hidden
      numberOfLines={1}
      style={[styles.label, styles.edgeLabel, { backgroundColor }, color && { color }]}
    >
      {text}
    </Text>
  );
}
