import { Text, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';

import { useStyle } from '../../theme/index.ts';
import { Loader } from './Loader.tsx';
import { Loading } from './loadingStyles.ts';

interface Props {
  loaderMsg?: string;
  customStyle?: StyleProp<ViewStyle>;
  customTextStyle?: StyleProp<TextStyle>;
}

/** A whole screen that waits, with a word on what for. */
export function ScreenLoader({ loaderMsg, customStyle, customTextStyle }: Props) {
  const styles = useStyle(Loading);
  return (
    <View aria-live="polite" style={[styles.page, customStyle]}>
      {loaderMsg ? <Text style={[styles.message, customTextStyle]}>{loaderMsg}</Text> : null}
      <View style={styles.spinner}>
        <Loader />
      </View>
    </View>
  );
}
