import { Text, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';

import { useStyle } from '../../theme/index.ts';
import { Touch } from '../buttons/Touch.tsx';
import { Header } from './headerStyles.ts';

interface Props {
  title: string;
  onPress?: (() => unknown) | null;
  disabled?: boolean;
  small?: boolean;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

/** A word at the end of a bar that does something. */
export function TextButton({ title, onPress, disabled = false, small = false, style, textStyle }: Props) {
  const styles = useStyle(Header);
  return (
    <Touch disabled={disabled} onPress={onPress} style={[styles.textButton, disabled && styles.disabled, style]}>
      <Text numberOfLines={2} style={[styles.textButtonLabel, small && styles.smallLabel, textStyle]}>
        {title}
      </Text>
    </Touch>
  );
}

/** The way out beside a button that asks for something: "Cancel", "Don't allow". */
export function GrayTextButton({ style, textStyle, ...props }: Omit<Props, 'disabled' | 'small'>) {
  const styles = useStyle(Header);
  return <TextButton {...props} style={[styles.grayTextButton, style]} textStyle={[styles.grayTextLabel, textStyle]} />;
}
