import { Text, View } from 'react-native';

import { useStrings } from '../../i18n/index.ts';
import { useUploading } from '../../sync/uploading.ts';
import { sheet, SPACE, useStyle } from '../../theme/index.ts';

/** Lies at the foot of a picture while it is on its way to the server, and tells how far it is. */
export function UploadStrip({ name }: { name: string | null | undefined }) {
  const styles = useStyle(looks);
  const { uploading } = useStrings();
  const share = useUploading(name);
  if (share === undefined) return null;
  const percent = Math.round(share * 100);
  return (
    <View
      role="progressbar"
      aria-label={uploading}
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={percent}
      style={styles.strip}
    >
      <Text style={styles.text}>{`${uploading} ${percent} %`}</Text>
      <View style={[styles.done, { width: `${percent}%` }]} />
    </View>
  );
}

const looks = sheet(({ theme, words }) => ({
  strip: { position: 'absolute', start: 0, end: 0, bottom: 0, backgroundColor: 'rgba(0, 0, 0, 0.6)' },
  text: { ...words.note, color: '#FFFFFF', paddingHorizontal: SPACE.m, paddingVertical: SPACE.xs },
  done: { height: 3, backgroundColor: theme.accent },
}));
