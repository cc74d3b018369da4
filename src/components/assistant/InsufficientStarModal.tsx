/*
 * Shows a sheet with the price of a suggestion and two ways on: to the page about earning stars,
 * or back. It keeps no state; the parent decides through `visible` whether it shows, and has to
 * set that to false when `onClose` is called.
 */
import { Image } from 'expo-image';
import { Text, View } from 'react-native';

import type { OpenJournal } from '../../graphql/records.ts';
import { fillText, useStrings } from '../../i18n/index.ts';
import { useConfig } from '../../state/config.ts';
import { IMAGES } from '../../theme/images.ts';
import { useStyle } from '../../theme/index.ts';
import { Touch } from '../buttons/Touch.tsx';
import { TextButton } from '../header/TextButton.tsx';
import { Sheet } from '../sheets/Sheet.tsx';
import { gotoRewardsFAQs } from '../stars/gotoRewardsFAQs.ts';
import { Assistant } from './assistantStyles.ts';

interface Props {
  visible: boolean;
  /**
   * Called when the sheet is dismissed, on Cancel, and after the way to the stars was taken.
   */
  onClose: () => void;
  /** What an e-book could be made of, on the page to which it leads. */
  journal: OpenJournal | undefined;
}

/** There are not enough stars for a suggestion. It says what one costs, and leads to where stars are earned. */
export function InsufficientStarModal({ visible, onClose, journal }: Props) {
  const styles = useStyle(Assistant);
  const texts = useStrings();
  // Undefined while there is no configuration. The text then gets an empty string in place of the
  // number, not the word "undefined".
  const price = useConfig(({ configApi }) => configApi?.redeemAIStarCount);
  // Leads to the page and closes the sheet as well, which would otherwise stay open, since
  // `visible` belongs to the parent.
  const earn = () => {
    gotoRewardsFAQs({ fromMobile: true, from: 'insufficientModal', storyObject: journal });
    onClose();
  };
  return (
    <Sheet scrolls visible={visible} label={texts.insufficientStarsBalance} place="middle" onDismiss={onClose}>
      <View style={styles.lacking}>
        <Image source={IMAGES.vrImage} accessibilityLabel="" contentFit="cover" style={styles.lackingPicture} />
        <Text role="heading" aria-level={2} style={styles.lackingTitle}>
          {texts.insufficientStarsBalance}
        </Text>
        <Text style={styles.lackingText}>{fillText(texts.insufficientStarsDesc, { _: price ?? '' })}</Text>
        <Touch onPress={earn} style={styles.earn}>
          <Text style={styles.earnText}>{texts.earnStar}</Text>
        </Touch>
        <TextButton title={texts.cancel} onPress={onClose} />
      </View>
    </Sheet>
  );
}
