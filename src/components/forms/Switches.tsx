import { View, type StyleProp, type ViewStyle } from 'react-native';

import { useRightToLeft } from '../../i18n/index.ts';
import { COLORS, useStyle, useTheme } from '../../theme/index.ts';
import { Touch } from '../buttons/Touch.tsx';
import { Moving } from '../sheets/Moving';
import { Form } from './formStyles.ts';

interface Props {
  /** What is switched, for screen readers. */
  label: string;
  value: boolean;
  onValueChange?: ((value: boolean) => unknown) | undefined;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
}

interface Colours {
  track: string;
  thumb: string;
}

/** The way of the thumb from off to on. */
const WAY = 18;

/** Looks the same on every platform. It shows `value` and changes nothing by itself. */
function Drawn({ label, value, onValueChange, disabled, style, track, thumb }: Props & Colours) {
  const styles = useStyle(Form);
  const way = useRightToLeft() ? -WAY : WAY;
  const place = { across: value ? way : 0 };
  return (
    <Touch
      role="switch"
      aria-label={label}
      aria-checked={value}
      disabled={disabled}
      hitSlop={9}
      onPress={() => onValueChange?.(!value)}
      style={[styles.track, { backgroundColor: track }, disabled && styles.disabled, style]}
    >
      <Moving from={place} to={place} time={150}>
        <View style={[styles.thumb, { backgroundColor: thumb }]} />
      </Moving>
    </Touch>
  );
}

/** The switch of the whole app. */
export function PaperSwitch(props: Props) {
  const { darkMode, accent } = useTheme();
  const off = darkMode ? COLORS.gray8 : COLORS.textfieldBorder;
  return <Drawn {...props} track={props.value ? accent : off} thumb={COLORS.white} />;
}

/** The switch of teams and their groups: a blue thumb on a pale track. */
export function PSSwitch(props: Props) {
  return (
    <Drawn
      {...props}
      track={props.value ? '#ADCFE9' : COLORS.lightGreybackgroundColor}
      thumb={props.value ? COLORS.primaryColor : COLORS.textfieldBorder}
    />
  );
}
