import { Switch, type SwitchProps } from 'react-native';
import { COLORS, useTheme } from '../../theme/index.ts';

interface Props {
  /** What is switched, for screen readers. */
  label: string;
  value: boolean;
  onValueChange?: (value: boolean) => void;
  disabled?: boolean;
  /** The track while it is off. */
  trackFalse?: string;
  style?: SwitchProps['style'];
}

/** The platform's switch in the app's colours. It shows `value` and changes nothing by itself. */
export function PaperSwitch({ label, value, onValueChange, disabled, trackFalse, style }: Props) {
  const { darkMode, accent } = useTheme();
  const off = trackFalse ?? (darkMode ? COLORS.gray8 : COLORS.textfieldBorder);
  return (
    <Switch
      aria-label={label}
      value={value}
      onValueChange={onValueChange}
      disabled={disabled}
      trackColor={{ true: accent, false: off }}
      thumbColor={COLORS.white}
      ios_backgroundColor={off}
      // The browser's switch has a colour of its own for the thumb while it is on.
      {...{ activeThumbColor: COLORS.white }}
      style={[disabled && { opacity: 0.5 }, style]}
    />
  );
}

/** The switch of teams and their groups: a blue thumb on a pale track. */
export function PSSwitch({ label, value, onValueChange, disabled }: Omit<Props, 'trackFalse' | 'style'>) {
  const thumb = value ? COLORS.primaryColor : COLORS.lightGrayBorderColor;
  return (
    <Switch
      aria-label={label}
      value={value}
      onValueChange={onValueChange}
      disabled={disabled}
      trackColor={{ true: '#ADCFE9', false: COLORS.lightGreybackgroundColor }}
      thumbColor={thumb}
      ios_backgroundColor={COLORS.lightGreybackgroundColor}
      {...{ activeThumbColor: thumb }}
      style={disabled && { opacity: 0.5 }}
    />
  );
}
