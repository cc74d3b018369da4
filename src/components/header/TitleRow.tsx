import type { ReactNode } from 'react';
import { Text, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';

import { useStyle } from '../../theme/index.ts';
import { Header } from './headerStyles.ts';

interface Props {
  title?: ReactNode;
  /** What stands at the start of the row, and at its end. */
  start?: ReactNode;
  end?: ReactNode;
  titleStyle?: StyleProp<TextStyle>;
  style?: StyleProp<ViewStyle>;
}

/** The row at the top of nearly every page: a title in the middle, and a control at either side. */
export function TitleRow({ title, start, end, titleStyle, style }: Props) {
  const styles = useStyle(Header);
  return (
    <View style={[styles.rowContainer, style]}>
      <View style={styles.side}>{start}</View>
      {!title ? (
        <View style={{ flex: 1 }} />
      ) : typeof title === 'object' ? (
        title
      ) : (
        <Text role="heading" aria-level={1} numberOfLines={2} style={[styles.titleStyle, titleStyle]}>
          {title}
        </Text>
      )}
      <View style={[styles.side, styles.end]}>{end}</View>
    </View>
  );
}
