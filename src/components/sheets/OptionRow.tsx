import { Image } from 'expo-image';
import { Text } from 'react-native';

import type { Picture } from '../../device/picture.ts';
import { IMAGES } from '../../theme/images.ts';
import { useStyle } from '../../theme/index.ts';
import { Overlay } from '../../theme/sheets/Overlay.ts';
import { Touch } from '../buttons/Touch.tsx';

interface Props {
  text: string;
  icon?: Picture | null;
  /** What it is for, under its name. */
  note?: string | undefined;
  /** It destroys something. */
  danger?: boolean;
  /** It is in force already. */
  chosen?: boolean | undefined;
  /** The way out: it chooses nothing. */
  quiet?: boolean;
  onPress: () => unknown;
}

/** One of the actions that a sheet offers. */
export function OptionRow({ text, icon, note, danger = false, chosen = false, quiet = false, onPress }: Props) {
  const styles = useStyle(Overlay);
  const words = [
    styles.optionText,
    danger && styles.optionDanger,
    quiet && styles.optionQuiet,
    chosen && styles.optionChosen,
  ];
  const { color } = danger ? styles.optionDanger : styles.optionText;
  return (
    <Touch aria-current={chosen || undefined} onPress={onPress} style={styles.option}>
      {icon != null && (
        <Image source={icon} tintColor={color} accessibilityLabel="" contentFit="contain" style={styles.optionIcon} />
      )}
      <Text style={words}>
        {text}
        {note ? <Text style={styles.optionNote}>{`\n${note}`}</Text> : null}
      </Text>
      {chosen && <Image source={IMAGES.circular_tick} accessibilityLabel="" style={styles.optionTick} />}
    </Touch>
  );
}
