import { Text, View } from 'react-native';

import { useStyle } from '../../theme/index.ts';
import { Social } from '../../theme/sheets/Social.ts';
import { Touch } from '../buttons/Touch.tsx';

export interface Figure {
  count: number | undefined;
  caption: string;
  onPress?: () => void;
}

/** Numbers about somebody, side by side. */
export function Statistics({ figures }: { figures: readonly Figure[] }) {
  const styles = useStyle(Social);
  return (
    <View style={styles.tiles}>
      {figures.map(({ count, caption, onPress }, index) => {
        const look = [styles.tile, index > 0 && styles.between];
        const content = (
          <>
            <Text style={styles.number}>{count ?? '–'}</Text>
            <Text style={styles.caption}>{caption}</Text>
          </>
        );
        return onPress ? (
          <Touch key={caption} onPress={onPress} style={look}>
            {content}
          </Touch>
        ) : (
          <View key={caption} style={look}>
            {content}
          </View>
        );
      })}
    </View>
  );
}
