import { Text, type StyleProp, type TextStyle } from 'react-native';

import { COLORS, useStyle } from '../../theme/index.ts';
import { Form } from './formStyles.ts';

interface Props {
  label: string | number;
  labelstyle?: StyleProp<TextStyle>;
  darkMode?: boolean;
}

/** The caption above a field, in capitals; a screen reader still says it as a word. */
export function InputBoxLabelText({ label, labelstyle, darkMode }: Props) {
  const { caption } = useStyle(Form);
  return (
    <Text style={[caption, labelstyle, { color: darkMode ? COLORS.gray5 : COLORS.black3, letterSpacing: 1 }]}>
      {label}
    </Text>
  );
}
