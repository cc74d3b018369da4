import { Image } from 'expo-image';
import { useEffect, useEffectEvent, useState } from 'react';
import { Text, type StyleProp, type ViewStyle } from 'react-native';

import { IMAGES } from '../../theme/images.ts';
import { useStyle } from '../../theme/index.ts';
import { Touch } from '../buttons/Touch.tsx';
import { Form } from './formStyles.ts';

export interface CheckboxProps {
  /** What is ticked; a screen reader says it also when the words stand elsewhere. */
  label: string;
  value?: boolean;
  onPress?: (checked: boolean) => void;
  disabled?: boolean;
  /** Shows the label beside the box. */
  labelled?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** A box that can be ticked. It shows the tick at once and follows `value` whenever that changes. */
export function Checkbox({ label, value = false, onPress, disabled, labelled, style }: CheckboxProps) {
  const styles = useStyle(Form);
  const [given, setGiven] = useState(value);
  const [checked, setChecked] = useState(value);
  if (given !== value) {
    setGiven(value);
    setChecked(value);
  }
  return (
    <Touch
      role="checkbox"
      aria-label={label}
      aria-checked={checked}
      disabled={disabled}
      hitSlop={labelled ? undefined : 12}
      onPress={() => {
        setChecked(!checked);
        onPress?.(!checked);
      }}
      style={[labelled && styles.choice, disabled && styles.disabled, style]}
    >
      <Image
        source={checked ? IMAGES.selected_checkbox : IMAGES.check_new}
        style={styles.choiceIcon}
        accessibilityLabel=""
      />
      {labelled && <Text style={styles.choiceText}>{label}</Text>}
    </Touch>
  );
}

/** The same box, which also tells its owner how it stands when it appears and whenever `value` changes. */
export function CheckboxV2({ value = false, ...props }: CheckboxProps) {
  const tell = useEffectEvent(() => props.onPress?.(value));
  useEffect(() => tell(), [value]);
  return <Checkbox value={value} {...props} />;
}
