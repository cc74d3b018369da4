import { Text, View } from 'react-native';

import { useStrings } from '../../i18n/index.ts';
import { askToDiscard } from '../../session/discarding.ts';
import { sheet, useStyle } from '../../theme/index.ts';
import { TextButton } from '../header/TextButton.tsx';

interface Props {
  /** What the form holds, such as a journal with its first `moments`. */
  fields: object & { moments?: readonly unknown[] };
  onDiscard: () => void;
}

/** Stands above a form that holds what somebody began earlier. */
export function DraftNote({ fields, onDiscard }: Props) {
  const styles = useStyle(looks);
  const { draftRestored, draftMoments, discard } = useStrings();
  const throwAway = async () => {
    if (await askToDiscard(fields)) onDiscard();
  };
  return (
    <View role="status" style={styles.row}>
      <Text style={styles.text}>{fields.moments?.length ? draftMoments : draftRestored}</Text>
      <TextButton small title={discard} onPress={throwAway} style={styles.end} />
    </View>
  );
}

const looks = sheet(({ words }) => ({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
  text: { ...words.note, flexShrink: 1 },
  // Its word ends where the fields below end.
  end: { flexShrink: 0, marginEnd: -12 },
}));
