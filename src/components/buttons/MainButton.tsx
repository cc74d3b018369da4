import { Text, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';

import { COLORS, useStyle } from '../../theme/index.ts';
import { useLate } from '../loaders/useLate.ts';
import { Botton } from './buttonStyles.ts';
import { Touch, type TouchProps } from './Touch.tsx';
import { HIDDEN, Working } from './Working.tsx';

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
  const late = useLate(loading);
  return (
    <Touch
      ref={ref}
      testID={testID}
      disabled={disabled}
      aria-busy={loading}
      onPress={loading ? null : onPress}
      style={[{ flexDirection: 'row', backgroundColor }, styles.container, style, disabled && styles.disabled]}
    >
      <Text style={[styles.text, textStyle, late && HIDDEN]}>{title}</Text>
      {late && <Working />}
    </Touch>
  );
}
