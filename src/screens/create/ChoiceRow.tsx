/*
 * Draws a row with a question on one side and its present answer as a button on the other; it
 * holds no state, so a new answer shows only once the caller passes it in.
 */
import { Image } from 'expo-image';
import { Text, View } from 'react-native';

import { Touch } from '../../components/buttons/Touch.tsx';
import { IMAGES, type ImageName } from '../../theme/images.ts';
import { useStyle, useTheme } from '../../theme/index.ts';
import { JournalForm } from '../../theme/sheets/JournalForm.ts';

interface Props {
  question: string;
  /** What the answer means. */
  note?: string;
  /**
   * Cut to one line on screen, but whole in the button's label, where it follows the question.
   */
  answer: string;
  /**
   * Tinted with the accent colour, so the picture's own colours don't show.
   */
  icon?: ImageName;
  /**
   * May return anything, so an async handler fits too.
   */
  onPress: () => unknown;
}

/** A question with its answer, which a press changes. */
export function ChoiceRow({ question, note, answer, icon, onPress }: Props) {
  const styles = useStyle(JournalForm);
  const { accent } = useTheme();
  return (
    <View style={[styles.block, styles.question]}>
      <Text style={styles.asked}>
        <Text style={styles.caption}>{question}</Text>
        {note && <Text style={styles.note}> {note}</Text>}
      </Text>
      <Touch onPress={onPress} aria-label={`${question} ${answer}`} style={styles.choice}>
        {icon && <Image source={IMAGES[icon]} tintColor={accent} accessibilityLabel="" style={styles.choiceIcon} />}
        <Text numberOfLines={1} style={styles.choiceText}>
          {answer}
        </Text>
        <Image source={IMAGES.drop_down_white} tintColor={accent} accessibilityLabel="" style={styles.arrow} />
      </Touch>
    </View>
  );
}
