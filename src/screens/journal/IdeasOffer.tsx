import { Text, View } from 'react-native';

import { PromptItem, savePromptsToMoments } from '../../components/assistant/PromptItem.tsx';
import { Prompts } from '../../components/assistant/promptStyles.ts';
import MainButton from '../../components/buttons/MainButton.tsx';
import { TextButton } from '../../components/header/TextButton.tsx';
import { useStrings } from '../../i18n/index.ts';
import { useStyle } from '../../theme/index.ts';
import type { Ideas } from './useIdeas.ts';

interface Props {
  storyId: string;
  ideas: Ideas;
  hasMoments: boolean;
}

/** The assistant's ideas among the moments. A journal without any can take all of them at once. */
export function IdeasOffer({ storyId, ideas: { listed, later }, hasMoments }: Props) {
  const styles = useStyle(Prompts);
  const texts = useStrings();
  return (
    <>
      {!hasMoments && listed.length > 1 && (
        <View style={styles.offer}>
          <Text style={styles.offerText}>{texts.addToJournal}</Text>
          <MainButton title={texts.yesSmall} onPress={() => savePromptsToMoments(storyId, listed)} style={styles.yes} />
          <TextButton title={texts.maybeLater} onPress={later} />
        </View>
      )}
      {listed.map((prompt) => (
        <PromptItem
          key={prompt.id}
          prompt={prompt}
          onAdd={() => savePromptsToMoments(storyId, [prompt])}
          label={texts.aiPrompt}
        />
      ))}
    </>
  );
}
