import { View } from 'react-native';

import { useRightToLeft } from '../../i18n/index.ts';
import { useDeviceClass, useStyle } from '../../theme/index.ts';
import { MomentComponent } from '../../theme/sheets/Timeline.ts';
import { useCardColours } from './colour.ts';
import { MomentCard } from './MomentCard.tsx';
import { MomentContent, type CardProps } from './MomentContent.tsx';
import { MomentWriter } from './MomentWriter.tsx';
import { useMomentName } from './useMomentName.ts';

interface Props extends CardProps {
  /** Its place among the moments. */
  index: number;
  last: boolean;
  /** Shows the comments of a moment without leaving the page. */
  onTalk: (moment: CardProps['moment']) => unknown;
}

/** A moment in the second view: its card points at its writer, who stands on the line. */
export function TimelineCard(props: Props) {
  const wide = useDeviceClass() !== 'mobile';
  return wide ? <TabMomentCard {...props} /> : <PhoneCard {...props} />;
}

function PhoneCard({ moment, shows, onEdit, last }: Props) {
  const styles = useStyle(MomentComponent);
  return (
    <MomentCard
      moment={moment}
      shows={shows}
      onEdit={shows === 'content' ? undefined : onEdit}
      pencilAbove
      lineStyle={[styles.line, last && styles.end]}
    >
      <Caret moment={moment} towards="start" place={{ start: 19 }} />
    </MomentCard>
  );
}

/** The moments take turns on both sides of the line. */
function TabMomentCard({ last: _last, index, onTalk, ...card }: Props) {
  const styles = useStyle(MomentComponent);
  const { moment, shows } = card;
  const { name } = useMomentName(moment);
  const second = index % 2 === 1;
  const writer = second ? { start: -25, top: 110 } : { end: -25 };
  return (
    <View role="article" aria-label={name} style={[styles.column, second ? styles.second : styles.first]}>
      <MomentContent {...card} pencilAbove onTalk={second ? () => onTalk(moment) : undefined} style={styles.card} />
      <Caret
        moment={moment}
        towards={second ? 'start' : 'end'}
        place={second ? { start: 39, top: 129 } : { end: 39, top: 29 }}
      />
      <View style={[styles.writer, writer]}>
        <MomentWriter moment={moment} shows={shows} size={50} />
      </View>
    </View>
  );
}

interface CaretProps extends Pick<CardProps, 'moment'> {
  towards: 'start' | 'end';
  place: { start?: number; end?: number; top?: number };
}

/** A corner that sticks out of the card, in its colours. */
function Caret({ moment, towards, place }: CaretProps) {
  const styles = useStyle(MomentComponent);
  const { ground, edge } = useCardColours(moment.colorTheme);
  const toLeft = (towards === 'start') !== useRightToLeft();
  const side = towards === 'start' ? { borderStartWidth: 1 } : { borderEndWidth: 1 };
  const turned = { transform: [{ rotate: toLeft ? '45deg' : '-45deg' }] };
  return <View style={[styles.caret, side, turned, place, { backgroundColor: ground, borderColor: edge }]} />;
}
