import { Image } from 'expo-image';
import { Text, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';

import { IMAGES, type ImageName } from '../../theme/images.ts';
import { useStyle } from '../../theme/index.ts';
import { Loader } from './Loader.tsx';
import { Loading } from './loadingStyles.ts';

interface Props {
  /** Stands above the words. */
  picture?: ImageName;
  loaderMsg?: string;
  customStyle?: StyleProp<ViewStyle>;
  customTextStyle?: StyleProp<TextStyle>;
}

/** A whole screen that waits, with a word on what for. */
export function ScreenLoader({ picture, loaderMsg, customStyle, customTextStyle }: Props) {
  const styles = useStyle(Loading);
  return (
    <View aria-live="polite" style={[styles.page, customStyle]}>
      {picture && <Image source={IMAGES[picture]} accessibilityLabel="" contentFit="contain" style={styles.picture} />}
      {loaderMsg ? <Text style={[styles.message, customTextStyle]}>{loaderMsg}</Text> : null}
      <View style={styles.spinner}>
        <Loader />
      </View>
    </View>
  );
}
