import { Image } from 'expo-image';
import { useState } from 'react';
import { Text, View } from 'react-native';

import { getLanguage, useStrings } from '../../i18n/index.ts';
import { useStyle } from '../../theme/index.ts';
import MainButton from '../buttons/MainButton.tsx';
import { Touch } from '../buttons/Touch.tsx';
import { SheetTop } from '../sheets/SheetTop.tsx';
import { tipPicture } from './pictures.ts';
import { skipTemplateTour } from './templateTour.ts';
import { Tips } from './tipStyles.ts';
import { useMotion } from './useMotion.ts';

/** How to change and how to delete what a template has written: two tips, one at a time. */
export function HelpingGuide({ onClickLater }: { onClickLater: () => unknown }) {
  const texts = useStrings();
  const styles = useStyle(Tips);
  const moves = useMotion();
  const [tip, setTip] = useState<'edit' | 'delete'>('edit');
  const first = tip === 'edit';
  const heading = first ? texts.howToEditMoment : texts.howToDeleteMoment;

  return (
    <View style={styles.page}>
      <SheetTop title={texts.editingTips} onClose={onClickLater} />
      <Image
        source={tipPicture(tip, getLanguage(), moves)}
        contentFit="contain"
        accessibilityLabel={heading}
        style={styles.picture}
      />
      <View aria-live="polite" style={styles.words}>
        <Text role="heading" aria-level={3} style={styles.heading}>
          {heading}
        </Text>
        <Text numberOfLines={2} style={styles.hint}>
          {first ? texts.howToEditMomentHint : texts.howToDeleteMomentHint}
        </Text>
        <MainButton
          title={first ? texts.nextTip : texts.previousTip}
          onPress={() => setTip(first ? 'delete' : 'edit')}
          style={styles.button}
        />
        <Touch
          onPress={async () => {
            await skipTemplateTour();
            onClickLater();
          }}
          style={styles.never}
        >
          <Text style={styles.neverText}>{texts.dontShowAgain}</Text>
        </Touch>
      </View>
    </View>
  );
}
