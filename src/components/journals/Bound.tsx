import type { ReactNode } from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';

import { useStyle } from '../../theme/index.ts';
import { BoundCover } from '../../theme/sheets/Book.ts';
import { Cover, type Covered } from './Cover.tsx';

interface Props {
  journal: Covered;
  /** Its size. */
  style?: StyleProp<ViewStyle>;
  /** What lies on the cover. */
  children?: ReactNode;
}

/** A journal's picture alone, bound like the books on the shelf. */
export function Bound({ journal, style, children }: Props) {
  const styles = useStyle(BoundCover);
  return (
    <View style={[styles.book, style]}>
      <Cover journal={journal} place={240} style={styles.picture} />
      <View style={styles.spine} />
      {children}
    </View>
  );
}
