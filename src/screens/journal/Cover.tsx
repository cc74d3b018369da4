import { Image } from 'expo-image';
import { Text, View } from 'react-native';

import type { NarevoStorybook } from '../../../schema/types.ts';
import { useStyle } from '../../theme/index.ts';
import { Journal } from '../../theme/sheets/Journal.ts';

const grounds = ['#2f6690', '#5b5fa8', '#8a4f7d', '#a14d50', '#2b7565', '#8f5a24', '#41617d', '#6f4ba3'];

/** The same colour for the same journal, wherever it shows. */
const groundOf = (id: string) =>
  grounds[[...id].reduce((sum, letter) => (sum * 31 + letter.charCodeAt(0)) >>> 0, 7) % grounds.length];

/** A journal's cover; one without a picture shows its first letter on a colour of its own. */
export function Cover({ journal }: { journal: NarevoStorybook }) {
  const styles = useStyle(Journal);
  const picture = journal.signedImage?.mediumImage;
  if (picture)
    return <Image source={picture} accessibilityLabel="" contentFit="cover" style={styles.cover} transition={150} />;
  return (
    <View aria-hidden style={[styles.cover, styles.blank, { backgroundColor: groundOf(journal.id ?? '') }]}>
      <Text style={styles.initial}>{[...(journal.name?.trim() || '·')][0]?.toUpperCase()}</Text>
    </View>
  );
}
