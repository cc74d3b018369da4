import { Text } from 'react-native';

import { useStrings } from '../../i18n/index.ts';
import { useMain } from '../../state/main.ts';
import { useStore } from '../../state/store.ts';
import { PendingContext } from '../../sync/pending.ts';
import { sheet, useStyle } from '../../theme/index.ts';

/** Stands under a record while it, or something in it, waits for the network. */
export function WaitingNote({ id = '' }: { id: string | null | undefined }) {
  const offline = useMain(({ netState }) => netState === false);
  const waits = useStore(PendingContext, ({ writes }) => writes.some(({ ids }) => ids.some((one) => one === id)));
  return offline && waits ? <WaitingText /> : null;
}

export function WaitingText() {
  const styles = useStyle(looks);
  const { syncWhenInternetAvailable } = useStrings();
  return <Text style={styles.note}>{syncWhenInternetAvailable}</Text>;
}

const looks = sheet(({ words }) => ({ note: words.note }));
