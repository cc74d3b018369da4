import { Image } from 'expo-image';
import type { ReactNode } from 'react';
import { Text, View } from 'react-native';

import { useStartSide } from '../../i18n/index.ts';
import { IMAGES } from '../../theme/images.ts';
import { useStyle } from '../../theme/index.ts';
import { Moment } from '../../theme/sheets/Moment.ts';
import { StoryDetail } from '../../theme/sheets/StoryDetail.ts';

/** Where the line of moments begins and ends. */
export function Mark({ children }: { children?: ReactNode }) {
  const { line, writer } = useStyle(Moment);
  const styles = useStyle(StoryDetail);
  return (
    <View style={[line, styles.mark]}>
      <Image source={IMAGES.narevo_logo} accessibilityLabel="" style={[writer, { top: 0, width: 35, height: 35 }]} />
      {children}
    </View>
  );
}

/** The line begins with what the journal is about. */
export function Beginning({ description }: { description: string | null | undefined }) {
  const styles = useStyle(StoryDetail);
  // Words in another script still begin at the line.
  const side = useStartSide();
  return (
    <Mark>{description ? <Text style={[styles.description, styles.onLine, side]}>{description}</Text> : null}</Mark>
  );
}
