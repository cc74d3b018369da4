/*
 * Shows the parts of the writing assistant with sample words: a framed text, an idea in two forms,
 * and the stars. The one piece of state belongs to the modal about too few stars, which the button
 * opens and its own onClose shuts again.
 */
import { useState } from 'react';
import { Text } from 'react-native';

import { Assistant as looks } from '../../../components/assistant/assistantStyles.ts';
import { Framed } from '../../../components/assistant/Framed.tsx';
import { InsufficientStarModal } from '../../../components/assistant/InsufficientStarModal.tsx';
import { PromptItem } from '../../../components/assistant/PromptItem.tsx';
import MainButton from '../../../components/buttons/MainButton.tsx';
import { StarCard } from '../../../components/stars/StarCard.tsx';
import { useStrings } from '../../../i18n/index.ts';
import { useStyle } from '../../../theme/index.ts';
import { State } from '../State.tsx';

/**
 * Both items below get this same prompt, so they differ only through label and when.
 */
const prompt = { title: 'The hut at night', description: 'Who snored, who whispered, what creaked?' };
/**
 * Resolves after 1000 milliseconds without a value, which gives onAdd a handler that takes a
 * visible time and changes nothing.
 */
const aSecond = () => new Promise((resolve) => setTimeout(resolve, 1000));

export function Assistant() {
  const texts = useStrings();
  const styles = useStyle(looks);
  // Starts as false so that the modal does not cover the gallery as soon as this section is drawn.
  const [lacking, setLacking] = useState(false);
  return (
    <>
      <State name="Suggested words">
        <Framed>
          <Text style={styles.text}>Mila went in first, straight off the flat stone.</Text>
        </Framed>
      </State>
      <State name="An idea in a journal, and on the page of ideas">
        <PromptItem prompt={prompt} onAdd={aSecond} label={texts.aiPrompt} />
        <PromptItem prompt={prompt} onAdd={aSecond} when="Jul 19, 2026, 8:15 pm" />
      </State>
      <State name="Stars: how many there are, and that there are too few">
        <StarCard />
        <MainButton title={texts.insufficientStarsBalance} onPress={() => setLacking(true)} />
        <InsufficientStarModal visible={lacking} onClose={() => setLacking(false)} journal={undefined} />
      </State>
    </>
  );
}
