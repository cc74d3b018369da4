import { Image } from 'expo-image';
import { Text, View } from 'react-native';

import { useJournal } from '../../api/journals.ts';
import type { MomentDraft } from '../../api/momentPages.ts';
import { isTablet } from '../../device/kind';
import { useStrings } from '../../i18n/index.ts';
import { goTo } from '../../navigation/navigation.ts';
import { IMAGES } from '../../theme/images.ts';
import { RADIUS, sheet, SPACE, useStyle } from '../../theme/index.ts';
import { Touch } from '../buttons/Touch.tsx';
import { Loader } from '../loaders/Loader.tsx';
import { kinds } from './kinds.ts';
import { useCapture } from './useCapture.tsx';

interface Props {
  /** The journal that gets the moment. */
  storyId: string;
  /** It stands in a sheet, which has less room. */
  isPopup?: boolean;
  /** Called before the editor opens: a sheet closes then. */
  onClickLater?: () => void;
  /** Opens the editor with the pages that were picked; without it the editor comes above the page that is open. */
  onPages?: (momentsArray: MomentDraft[]) => void;
}

/** The ways to begin a moment: a note, the camera, the microphone, the library, a page with words, the assistant's ideas. */
export function CreateMoment({ storyId, isPopup = false, onClickLater, onPages }: Props) {
  const styles = useStyle(looks);
  const texts = useStrings();
  const { record: journal } = useJournal(storyId);
  const mayAsk = journal?.may?.role === 'owner' && journal.allowAIPrompts;
  const { start, reading, recorder } = useCapture((momentsArray) => {
    onClickLater?.();
    if (onPages) onPages(momentsArray);
    else goTo('ManageMoment', { storyId, momentsArray });
  });
  return (
    <View style={styles.grid}>
      {kinds.map(({ kind, title, icon }) => (
        <View key={kind} style={isTablet() && !isPopup ? styles.third : styles.half}>
          <Touch onPress={() => start(kind)} style={styles.tile}>
            <Image source={IMAGES[icon]} accessibilityLabel="" style={styles.icon} />
            <Text style={styles.title}>{texts[title]}</Text>
          </Touch>
        </View>
      ))}
      {mayAsk && (
        <View style={isTablet() && !isPopup ? styles.third : styles.half}>
          <Touch
            role="link"
            onPress={() => {
              onClickLater?.();
              goTo('AIPrompts', { storyId });
            }}
            style={styles.tile}
          >
            <Image source={IMAGES.gptPromptLamp} accessibilityLabel="" style={styles.icon} />
            <Text style={styles.title}>{texts.prompts}</Text>
          </Touch>
        </View>
      )}
      {reading && <Loader />}
      {recorder}
    </View>
  );
}

const looks = sheet(({ theme, words }) => ({
  grid: { flexDirection: 'row', flexWrap: 'wrap', width: '100%', maxWidth: 790, alignSelf: 'center' },
  half: { width: '50%', padding: SPACE.s },
  third: { width: `${100 / 3}%`, padding: SPACE.s },
  tile: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: SPACE.xs,
    minHeight: 72,
    borderWidth: 1,
    borderColor: theme.edge,
    borderRadius: RADIUS.panel,
  },
  icon: { width: 32, height: 32 },
  title: words.text,
}));
