import { useEffect, useState } from 'react';
import { ActivityIndicator, Text, View } from 'react-native';

import { Prompts } from '../../components/assistant/promptStyles.ts';
import { IconButton } from '../../components/buttons/IconButton.tsx';
import { Touch } from '../../components/buttons/Touch.tsx';
import { useStrings } from '../../i18n/index.ts';
import { goTo } from '../../navigation/navigation.ts';
import { IMAGES } from '../../theme/images.ts';
import { COLORS, useStyle } from '../../theme/index.ts';
import type { Ideas } from './useIdeas.ts';

/** Milliseconds after which it leaves by itself. */
const timeout = 300_000;

interface Props {
  storyId: string;
  ideas: Ideas;
  /** With moments, the ideas stand on a page of their own, to which it then leads. */
  hasMoments: boolean;
}

/** Says that the assistant is thinking of ideas for the journal, and then that they are there. */
export function IdeasBanner({ storyId, ideas: { creating, ready }, hasMoments }: Props) {
  const styles = useStyle(Prompts);
  const texts = useStrings();
  const [shown, setShown] = useState(creating);
  const [before, setBefore] = useState(creating);
  if (creating !== before) {
    setBefore(creating);
    setShown(creating || (hasMoments && ready));
  }
  useEffect(() => {
    if (!shown) return undefined;
    const leave = setTimeout(() => setShown(false), timeout);
    return () => clearTimeout(leave);
  }, [shown]);
  if (!shown) return null;
  return (
    <View role="status" style={styles.banner}>
      {creating && <ActivityIndicator aria-hidden size="small" color={COLORS.white} />}
      <Text style={styles.bannerText}>{creating ? texts.AIprompt : texts.readyPrompt}</Text>
      {!creating && (
        <Touch role="link" onPress={() => goTo('AIPrompts', { storyId })} style={styles.view}>
          <Text style={[styles.bannerText, { flex: 0 }]}>{texts.viewNow}</Text>
        </Touch>
      )}
      <IconButton
        icon={IMAGES.close_white}
        tintColor={COLORS.white}
        size={14}
        label={texts.close}
        onPress={() => setShown(false)}
      />
    </View>
  );
}
