import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { COLORS, useTheme } from '../../theme/index.ts';

interface Props {
  /** Draws the line for a dark ground, whatever the theme. */
  darkMode?: boolean;
  customStyle?: StyleProp<ViewStyle>;
}

/** The thin line between the rows of a list. */
export function ListSeparator({ darkMode = false, customStyle }: Props) {
  const dark = useTheme().darkMode || darkMode;
  return (
    <View
      style={[styles.line, { backgroundColor: dark ? COLORS.newBorderColor : COLORS.saperatorColor }, customStyle]}
    />
  );
}

const styles = StyleSheet.create({ line: { alignSelf: 'center', width: '100%', height: StyleSheet.hairlineWidth } });
