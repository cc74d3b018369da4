import { ActivityIndicator, Text, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';

import { COLORS, useStyle } from '../../theme/index.ts';
import { Botton } from './buttonStyles.ts';
import { Touch, type TouchProps } from './Touch.tsx';

export interface ButtonProps {
  title: string;
  /** A promise that it returns keeps further presses off until it settles. */
  onPress?: (() => unknown) | null;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

export interface MainButtonProps extends ButtonProps {
  disabled?: boolean;
  /** Shows that its work is under way; presses do nothing until then. */
  loading?: boolean;
  backgroundColor?: string;
  testID?: string;
  ref?: TouchProps['ref'];
}

/** The solid button that a form or dialog leads to. */
export default function MainButton({
  title,
  onPress,
  style,
  textStyle,
  disabled = false,
  loading = false,
  backgroundColor = COLORS.primaryColor,
  testID,
  ref,
}: MainButtonProps) {
  const styles = useStyle(Botton);
  return (
    <Touch
      ref={ref}
      testID={testID}
      disabled={disabled}
      aria-busy={loading}
      onPress={loading ? null : onPress}
      style={[{ flexDirection: 'row', backgroundColor }, styles.container, style, disabled && styles.disabled]}
    >
      {loading && <ActivityIndicator aria-hidden size="small" color={COLORS.white} style={{ marginEnd: 8 }} />}
      <Text style={[styles.text, textStyle]}>{title}</Text>
    </Touch>
  );
}
