import { View } from 'react-native';

import { useStyle } from '../../theme/index.ts';
import { Moment } from '../../theme/sheets/Moment.ts';
import { MomentContent, type CardProps } from './MomentContent.tsx';
import { MomentWriter } from './MomentWriter.tsx';

/** One moment on the journal's line, with its writer on the line. */
export function MomentCard(props: CardProps) {
  const styles = useStyle(Moment);
  const { moment, bare } = props;
  return (
    <View role="article" aria-label={moment.title || undefined} style={styles.line}>
      <View style={styles.writer}>
        <MomentWriter moment={moment} bare={bare} size={35} />
      </View>
      <MomentContent {...props} />
    </View>
  );
}
