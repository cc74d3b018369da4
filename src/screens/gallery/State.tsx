import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { FONTS, useTheme } from '../../theme/index.ts';

/** A component in one of its states, under the name of that state. */
export function State({ name, children }: { name: string; children: ReactNode }) {
  const { faint } = useTheme();
  return (
    <View style={{ gap: 8 }}>
      <Text style={{ color: faint, fontFamily: FONTS.fontRegular, fontSize: 13 }}>{name}</Text>
      {children}
    </View>
  );
}
