import { Image } from 'expo-image';
import { Text, View } from 'react-native';

import { useStrings } from '../../i18n/index.ts';
import { IMAGES } from '../../theme/images.ts';
import { useStyle } from '../../theme/index.ts';
import MainButton from '../buttons/MainButton.tsx';
import { Direction } from '../Direction.tsx';
import { Notices } from './noticeStyles.ts';

/** Stands in place of a page that could not be drawn. `onHome` draws the app anew, from its first page on. */
export function ErrorView({ onHome }: { onHome: () => unknown }) {
  const styles = useStyle(Notices);
  const texts = useStrings();
  return (
    <Direction style={styles.page}>
      <Image source={IMAGES.cup_light} accessibilityLabel="" contentFit="contain" style={styles.cup} />
      <View role="alert" style={styles.words}>
        <Text role="heading" aria-level={1} style={styles.title}>
          {texts.somethingWentWrong}
        </Text>
        <Text style={styles.text}>{texts.couldNotAccess}</Text>
      </View>
      <MainButton title={texts.backHome} onPress={onHome} style={styles.home} />
    </Direction>
  );
}
