import type { ReactNode } from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';

import { useStyle } from '../../theme/index.ts';
import { Moment } from '../../theme/sheets/Moment.ts';
import { MomentContent, type ContentProps } from './MomentContent.tsx';
import { MomentWriter } from './MomentWriter.tsx';
import { useMomentName } from './useMomentName.ts';

interface Props extends ContentProps {
  lineStyle?: StyleProp<ViewStyle>;
  /** What lies over the card. */
  children?: ReactNode;
}

/** One moment on the journal's line, with its writer on the line. */
export function MomentCard({ lineStyle, children, ...content }: Props) {
  const styles = useStyle(Moment);
  const { moment, shows } = content;
  const { name } = useMomentName(moment);
  return (
    <View role="article" aria-label={name} style={[styles.line, lineStyle]}>
      <View style={styles.writer}>
        <MomentWriter moment={moment} shows={shows} size={35} />
      </View>
      <MomentContent {...content} />
      {children}
    </View>
  );
}
