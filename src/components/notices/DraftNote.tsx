import { Text, View } from 'react-native';

import { useStrings } from '../../i18n/index.ts';
import { sheet, useStyle } from '../../theme/index.ts';
import { TextButton } from '../header/TextButton.tsx';

/** Stands above a form that holds what somebody began earlier, such as a journal with its first `moments`. */
export function DraftNote({ moments = false, onDiscard }: { moments?: boolean; onDiscard: () => void }) {
  const styles = useStyle(looks);
  const { draftRestored, draftMoments, discard } = useStrings();
  return (
    <View role="status" style={styles.row}>
      <Text style={styles.text}>{moments ? draftMoments : draftRestored}</Text>
      <TextButton small title={discard} onPress={onDiscard} style={styles.end} />
    </View>
  );
}

const looks = sheet(({ words }) => ({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
  text: { ...words.note, flexShrink: 1 },
  // Its word ends where the fields below end.
  end: { flexShrink: 0, marginEnd: -12 },
}));
