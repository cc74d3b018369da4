/*
 * Draws an idea of the assistant as a card on the journal's line, and offers the function that
 * saves ideas as moments. The two aren't wired together: the card only calls `onAdd`, and whoever
 * draws it decides what that does. `OnLine` is the shared base, a line with the assistant's badge
 * in front, and can hold other content than a card.
 */
import { Image } from 'expo-image';
import type { ReactNode } from 'react';
import { Text, View, type StyleProp, type ViewStyle } from 'react-native';

import type { PromptEntry } from '../../../schema/assistant.ts';
import { addPrompts } from '../../api/prompts.ts';
import { Strings } from '../../i18n/index.ts';
import { showFailure } from '../../messages/showFailure.ts';
import { showToast } from '../../messages/toast.ts';
import { IMAGES } from '../../theme/images.ts';
import { useStyle, useTheme } from '../../theme/index.ts';
import { Moment } from '../../theme/sheets/Moment.ts';
import { Touch } from '../buttons/Touch.tsx';
import { Framed } from './Framed.tsx';
import { Prompts } from './promptStyles.ts';

/** Makes moments of ideas, and says so. */
export async function savePromptsToMoments(storyId: string, prompts: readonly PromptEntry[]): Promise<void> {
  // The request reports failure in its result. The return keeps the message of success from
  // following a failure, but the promise brings nothing either way, so a caller can't learn from
  // it whether the moments were made.
  const added = await addPrompts(storyId, prompts);
  if (!added.success) return showFailure(added.error);
  showToast({
    type: 'success',
    position: 'bottom',
    text1: Strings.addAiPromptToMomentTitle,
    text2: Strings.addAiPromptToMomentSuccess,
  });
}

/** A place on the journal's line that belongs to the assistant. */
export function OnLine({ style, children }: { style?: StyleProp<ViewStyle>; children: ReactNode }) {
  // The line takes its layout from the styles of moments, so changes there move the assistant's
  // places along with it; only the badge has styles of its own.
  const moment = useStyle(Moment);
  const styles = useStyle(Prompts);
  const { accent } = useTheme();
  return (
    <View style={[moment.line, style]}>
      <View style={styles.badge}>
        <Image source={IMAGES.chatbot_dark} tintColor={accent} accessibilityLabel="" style={styles.badgeIcon} />
      </View>
      {children}
    </View>
  );
}

interface Props {
  /**
   * Only what is drawn, so an idea can be shown without the other fields of an entry.
   */
  prompt: Pick<PromptEntry, 'title' | 'description'>;
  /** Makes the moment. */
  onAdd: () => unknown;
  /** What stands above its title, or below it. */
  label?: string;
  /**
   * Already a finished text. Like `label`, it takes no room when it is missing or empty.
   */
  when?: string;
  /**
   * Goes to the whole line, badge included, not to the card.
   */
  style?: StyleProp<ViewStyle>;
}

/** An idea for a moment. A press makes the moment. */
export function PromptItem({ prompt, onAdd, label, when, style }: Props) {
  const styles = useStyle(Prompts);
  const { title, description } = prompt;
  return (
    <OnLine style={style}>
      <Touch onPress={onAdd}>
        <Framed style={styles.card}>
          <View style={styles.words}>
            {label ? <Text style={styles.label}>{label}</Text> : null}
            <Text style={styles.title}>{title}</Text>
            {when ? <Text style={styles.when}>{when}</Text> : null}
            <Text style={styles.text}>{description}</Text>
          </View>
          <Image source={IMAGES.check_new} accessibilityLabel="" style={styles.box} />
        </Framed>
      </Touch>
    </OnLine>
  );
}
