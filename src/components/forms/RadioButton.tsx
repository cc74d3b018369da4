import { useRef, type ComponentRef } from 'react';
import { Text, View, type KeyDownEvent, type StyleProp, type ViewStyle } from 'react-native';

import { useStyle } from '../../theme/index.ts';
import { Touch } from '../buttons/Touch.tsx';
import { Form } from './formStyles.ts';

export interface RadioOption {
  title: string;
  /** The value that the row stands for. */
  roleId: string;
}

interface Props extends RadioOption {
  /** The value of the chosen row. */
  active: string | null | undefined;
  onPress: (title: string, roleId: string) => void;
  disabled?: boolean;
  /** Whether Tab stops here; inside a group the arrow keys do the rest. */
  reachable?: boolean;
  ref?: (row: ComponentRef<typeof View> | null) => void;
}

export function RadioButton({ title, roleId, active, onPress, disabled, reachable = true, ref }: Props) {
  const styles = useStyle(Form);
  const checked = roleId === active;
  return (
    <Touch
      ref={ref}
      role="radio"
      aria-label={title}
      aria-checked={checked}
      disabled={disabled}
      tabIndex={reachable ? 0 : -1}
      onPress={() => onPress(title, roleId)}
      style={[styles.choice, disabled && styles.disabled]}
    >
      <View style={[styles.ring, checked && styles.chosenRing]}>{checked && <View style={styles.dot} />}</View>
      <Text style={[styles.choiceText, checked && styles.chosenText]}>{title}</Text>
    </Touch>
  );
}

interface GroupProps {
  /** What is being chosen, for screen readers. */
  label: string;
  options: readonly RadioOption[];
  active: string | null | undefined;
  onPress: (title: string, roleId: string) => void;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
}

const STEPS: Partial<Record<string, number>> = { ArrowDown: 1, ArrowRight: 1, ArrowUp: -1, ArrowLeft: -1 };

/** Rows of which one is chosen. Tab comes here once, and the arrow keys choose. */
export function RadioGroup({ label, options, active, onPress, disabled, style }: GroupProps) {
  const styles = useStyle(Form);
  const rows = useRef(new Map<string, ComponentRef<typeof View>>());
  const at = Math.max(
    0,
    options.findIndex(({ roleId }) => roleId === active),
  );

  const move = (event: KeyDownEvent) => {
    const step = STEPS[event.nativeEvent.key];
    const next = step && options[(at + step + options.length) % options.length];
    if (!next || disabled) return;
    event.preventDefault();
    onPress(next.title, next.roleId);
    rows.current.get(next.roleId)?.focus();
  };

  return (
    <View role="radiogroup" aria-label={label} onKeyDown={move} style={[styles.choices, style]}>
      {options.map((option, index) => (
        <RadioButton
          key={option.roleId}
          {...option}
          active={active}
          onPress={onPress}
          disabled={disabled}
          reachable={index === at}
          ref={(row) => {
            if (row) rows.current.set(option.roleId, row);
            else rows.current.delete(option.roleId);
          }}
        />
      ))}
    </View>
  );
}
